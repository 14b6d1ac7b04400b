import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import { recordOf } from '@/core/refs';
import type { Ask } from '@/core/types';
import { createReport } from '@/features/items/components/menus/createReport';
import { giveFeedback } from '@/features/items/components/menus/giveFeedback';
import { confirm, openReport, showMenu } from '@/features/items/components/menus/showMenu';
import { refuseIfDeleted } from '@/features/sharing/groupSharing';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { ownerIdOf, ownerOf } from '@/records/knownPeople';
import { ownership } from '@/session/ownership';
import { saveAsList } from './sharing/saveAsList';

interface Options {
  headerTintColor?: string;
  headerBackgroundGradient?: readonly string[];
  origin: string;
  /** The calling page's copy of the ask, for use until the stored record has loaded. */
  copy?: Ask;
  /** Event that opens the page's comment field. Without it, the menu doesn't offer to comment. */
  composeEvent?: ComposeEvent;
}

const END_OPTION = 'End Ask';

const tellOpinion = (item: Ask) =>
  giveFeedback({ options: Constants.TODAY_FEEDBACK_ASKS_OPTIONS, subject: { item }, todayType: 'Asks' });
const report = (ask: Ask) => openReport(createReport(ask.categories?.[0], ownerOf(ask), null, null, ask));

/**
 * Returns functions that share an ask and open its menu. Without a `copy`, they do nothing until the ask has loaded.
 */
export function useAskShare(askId: string | undefined, options: Options) {
  const { askStore } = useStores();
  const { origin, copy, composeEvent, ...header } = options;

  const withAsk = (act: (ask: Ask) => void) => {
    const ask = askStore.getStoredAskById(askId) ?? copy;
    if (ask) act(ask);
  };
  const shareAsk = (from: string) =>
    withAsk((ask) => {
      if (refuseIfDeleted(recordOf(ask.club))) return;
      push('CoreActionShareTray', { ask: { ...ask, ...header }, origin: from, share: { title: 'Share Ask' } });
    });

  const actions: Record<string, (ask: Ask) => void> = {
    [END_OPTION]: ({ _id }) =>
      confirm({
        title: 'End Ask?',
        message: 'Nobody can answer it after that, and you can’t open it again.',
        yes: 'Yes',
        no: 'No',
        startsWithNo: true,
        onYes: () => askStore.closeAsk(_id, origin),
      }),
    'Edit Ask': (ask) => push('CreateAsk', { editing: true, ask: { ...ask }, location: origin }),
    Report: report,
    Feedback: tellOpinion,
    ...(composeEvent && { Comment: (ask) => EventEmitterManager.emit(null, composeEvent, { ask }) }),
    Share: () => shareAsk('Ask Options'),
    'Save as List': (ask) => saveAsList(ask, origin),
  };
  const openAskOptions = () =>
    withAsk((ask) => {
      const own = [...(ask.open === false ? [] : [END_OPTION, 'Edit Ask']), 'Comment'];
      // On the Today tab, whose origin begins with "Home", the menu offers feedback instead of commenting.
      const others = ['Report', origin.includes('Home') ? 'Feedback' : 'Comment'];
      const titles = [...(ownership.isOwner(ownerIdOf(ask)) ? own : others), 'Share', 'Save as List'];
      showMenu([...titles.filter((title) => actions[title]), 'Cancel'], (title) => actions[title]?.(ask), END_OPTION);
    });
  return { shareAsk, openAskOptions };
}
