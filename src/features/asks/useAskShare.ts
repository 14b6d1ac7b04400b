import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import type { Ask } from '@/core/types';
import { createReport } from '@/features/items/components/menus/createReport';
import { openReport, showMenu } from '@/features/items/components/menus/showMenu';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { ownerIdOf, ownerOf } from '@/records/knownPeople';
import { ownership } from '@/session/ownership';
import { saveAsList } from './sharing/saveAsList';

interface Options {
  /** For the header of the screen that shares the ask. */
  headerTintColor?: string;
  headerBackgroundGradient?: readonly string[];
  origin: string;
  /** Opens the composer of the screen around it. */
  composeEvent?: ComposeEvent;
  /** Asks what the user thinks of the card, where no comment can be written. */
  onFeedback?(ask: Ask): void;
}

const END = 'End Ask';

const report = (ask: Ask) => openReport(createReport(ask.categories?.[0], ownerOf(ask), null, null, ask));

/** What can be done with an ask, one's own or somebody's. Nothing while it is not held. */
export function useAskShare(askId: string | undefined, options: Options) {
  const { askStore } = useStores();
  const { origin, composeEvent, onFeedback, ...header } = options;

  const withAsk = (act: (ask: Ask) => void) => {
    const ask = askStore.getStoredAskById(askId);
    if (ask) act(ask);
  };
  const shareAsk = (from: string) =>
    withAsk((ask) =>
      push('CoreActionShareTray', { ask: { ...ask, ...header }, origin: from, share: { title: 'Share Ask' } }),
    );

  const actions: Record<string, (ask: Ask) => void> = {
    [END]: ({ _id }) => askStore.closeAsk(_id, origin),
    'Edit Ask': (ask) => push('CreateAsk', { editing: true, ask: { ...ask }, location: origin }),
    Report: report,
    ...(onFeedback && { Feedback: onFeedback }),
    ...(composeEvent && { Comment: (ask) => EventEmitterManager.emit(null, composeEvent, { ask }) }),
    Share: () => shareAsk('Ask Options'),
    'Save as List': (ask) => saveAsList(ask, origin),
  };
  const openAskOptions = () =>
    withAsk((ask) => {
      const isOwn = ownership.isOwner(ownerIdOf(ask));
      const missing = [
        ...(isOwn ? ['Report', 'Feedback'] : []),
        ...(isOwn && ask.open !== false ? [] : [END, 'Edit Ask']),
      ];
      const titles = Object.keys(actions).filter((title) => !missing.includes(title));
      showMenu([...titles, 'Cancel'], (title) => actions[title]?.(ask), END);
    });
  return { shareAsk, openAskOptions };
}
