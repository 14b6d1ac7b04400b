import type { Ask, User } from '@/core/types';
import { createReport } from '@/features/items/components/menus/createReport';
import { openReport, showMenu } from '@/features/items/components/menus/showMenu';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { saveAsList } from './sharing/saveAsList';

interface Options {
  /** For the header of the screen that shares the ask. */
  headerTintColor?: string;
  headerBackgroundGradient?: readonly string[];
  origin: string;
  /** Asks what the user thinks of the card. */
  onFeedback(ask: Ask): void;
}

const report = (ask: Ask) =>
  openReport(createReport(ask.categories?.[0], ask.owner as User, null, null, ask) ?? undefined);

/** What can be done with somebody's ask. Nothing while the ask is not held. */
export function useAskShare(askId: string | undefined, options: Options) {
  const { askStore } = useStores();
  const { origin, onFeedback, ...header } = options;

  const withAsk = (act: (ask: Ask) => void) => {
    const ask = askStore.getStoredAskById(askId);
    if (ask) act(ask);
  };
  const shareAsk = (from: string) =>
    withAsk((ask) =>
      push('CoreActionShareTray', { ask: { ...ask, ...header }, origin: from, share: { title: 'Share Ask' } }),
    );

  const actions: Record<string, (ask: Ask) => void> = {
    Report: report,
    Feedback: onFeedback,
    Share: () => shareAsk('Ask Options'),
    'Save as List': (ask) => saveAsList(ask, origin),
  };
  const openAskOptions = () =>
    withAsk((ask) => showMenu([...Object.keys(actions), 'Cancel'], (title) => actions[title]?.(ask)));
  return { shareAsk, openAskOptions };
}
