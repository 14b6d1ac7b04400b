import { telemetry } from '@/analytics/telemetry';
import type { SaveAsListRequest } from '@/core/events';
import { messageOf } from '@/core/messageOf';
import type { Ask, List } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { navigate } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { dialogs } from '@/platform/dialogs';
import { suggestionsOf } from '@/records/suggestions';

type NewList = Parameters<SaveAsListRequest['callback']>[0];

function tellSaved(list: List, origin: string) {
  overlays.showTodayToast({
    message: 'List added to My Stuff',
    actionText: 'Go to list',
    action: () => navigate('ListDetail', { list: { ...list }, origin }),
    type: 'Created List',
    origin: 'Today',
  });
}

async function create({ list, onCreated }: NewList, ask: Ask, origin: string, tell: typeof tellSaved) {
  const { listStore } = globalRootStore;
  const items = suggestionsOf(ask).flatMap(({ itemInfo }) => itemInfo ?? []);
  const created = await listStore.createListWithItems(list, items, (error) => {
    // The form has closed, so the retry uses the same input.
    const again = () => void create({ list, onCreated }, ask, origin, tell);
    dialogs.alert('Oops!', messageOf(error, 'There was a problem creating your list.'), [
      { text: 'Retry', onPress: again },
      { text: 'Cancel', style: 'cancel' },
    ]);
  });
  if (!created) return;
  onCreated();
  telemetry.fireFAEvent('create_list', 'List', `Custom - ${created.categories?.[0]}`);
  listStore.markPipTodayList(created);

  tell(created, origin);
}

export function saveAsList(ask: Ask, origin: string, tell = tellSaved) {
  if (!suggestionsOf(ask).length) {
    return overlays.simpleAlert('Nothing to save yet', 'Nobody has suggested anything so far.');
  }
  const callback = (result: NewList) => void create(result, ask, origin, tell);
  overlays.open('saveAsList', { ask, callback });
}
