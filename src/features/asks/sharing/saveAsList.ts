import { CategoryHelper } from '@/core/CategoryHelper';
import type { Ask, List } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { navigate } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { screens } from '@/platform/analytics';
import { suggestionsOf } from '@/records/suggestions';

interface NewList {
  list: Partial<List>;
}

async function create({ list }: NewList, ask: Ask, origin: string) {
  const { listStore } = globalRootStore;
  const items = suggestionsOf(ask).flatMap(({ itemInfo }) => itemInfo ?? []);
  const created = await listStore.createListWithItems(list, items);
  if (!created) return overlays.simpleAlert('', 'OOPS - there was a problem creating your list');
  screens.event('create_list', { action: 'List', label: `Custom - ${created.categories?.[0]}` });
  listStore.markPipTodayList(created);

  const category = CategoryHelper.format(list.categories?.[0]);
  const defaultCategory = category === 'Screenplay' ? 'Movies' : category;
  overlays.showTodayToast({
    message: 'List added to My Stuff',
    actionText: 'Go to list',
    action: () => navigate('My Stuff', { origin, defaultCategory }),
    type: 'Created List',
    origin: 'Today',
  });
}

/** Lets the user name a list of what was suggested in answer to an ask, and makes it. */
export function saveAsList(ask: Ask, origin: string) {
  if (!suggestionsOf(ask).length) {
    return overlays.simpleAlert('Nothing to save yet', 'Nobody has suggested anything so far.');
  }
  const callback = (result: NewList) => void create(result, ask, origin);
  overlays.open('saveAsList', { ask, callback });
}
