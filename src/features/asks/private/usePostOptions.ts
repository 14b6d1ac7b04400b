import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Ask, List } from '@/core/types';
import { createReport } from '@/features/items/components/menus/createReport';
import { openReport, showMenu } from '@/features/items/components/menus/showMenu';
import { askSharing } from '@/features/sharing/askSharing';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { ownerIdOf, ownerOf } from '@/records/knownPeople';
import { ownership } from '@/session/ownership';
import { COMPOSE_EVENT } from '../detail/AskPage';
import { saveAsList } from '../sharing/saveAsList';

const tellSaved = (list: List) =>
  overlays.showBanner({
    title: 'List Created',
    description: `Your list ${list.title ?? ''} was saved`,
    onPress: () => push('ListDetail', { list: { ...list }, itemsPopulated: false, origin: 'Ask Detail' }),
  });

export function usePostOptions(ask: Ask, origin: string) {
  const share = (from: string) => void askSharing.shareAskRichActionSheet({ ask: { ...ask }, origin: from });
  const open = () => {
    const isOwn = !ask.seedy && ownership.isOwner(ownerIdOf(ask));
    const actions: Record<string, () => void> = {
      ...(isOwn
        ? { Edit: () => push('CreateAsk', { editing: true, ask: { ...ask }, location: origin }) }
        : { Report: () => openReport(createReport(ask.categories?.[0], ownerOf(ask), null, null, ask)) }),
      Comment: () => EventEmitterManager.emit(null, COMPOSE_EVENT, { ask }),
      Share: () => share('Ask Options'),
      'Save as List': () => saveAsList(ask, origin, tellSaved),
    };
    showMenu([...Object.keys(actions), 'Cancel'], (title) => actions[title]?.());
  };
  return { share, open };
}
