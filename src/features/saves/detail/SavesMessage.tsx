import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { useStores } from '@/features/stores/StoreContext';
import { TodayManager } from '@/features/today/TodayManager';
import { ownership } from '@/session/ownership';
import { processState } from '@/session/processState';
import { stageFlags } from '@/session/stages/stageFlags';
import { SavesImportGoodreadsMessage } from '../components/SavesImportGoodreadsMessage';
import { endImportOffers } from '../importBooks';
import { SavesUnlockMessage } from '../messages/SavesUnlockMessage';
import { SavesWelcomeMessage } from '../messages/SavesWelcomeMessage';

/** Returns which messages are due. They count as seen from the first visit on, but stay until the page closes. */
export function useMessages() {
  const [isWelcome, setWelcome] = useState(() => !stageFlags.isMyStuffInitialTabMessageComplete());
  const [isOffered, setOffered] = useState(() => !stageFlags.isMyStuffImportMessageComplete());
  useEffect(() => stageFlags.setMyStuffInitialTabMessageComplete(), []);
  return { isWelcome, setWelcome, isOffered, setOffered };
}

interface Props extends ReturnType<typeof useMessages> {
  category: string;
}

/** Shows at most one message above a category. */
export const SavesMessage = observer(function SavesMessage({ category, ...messages }: Props) {
  const { isWelcome, setWelcome, isOffered, setOffered } = messages;
  const { itemStore } = useStores();

  const isBooks = category === 'Books';
  const hasImported =
    isBooks && isOffered && itemStore.getItemsForCategory(category).some(({ migratedFrom }) => migratedFrom);
  useEffect(() => {
    if (!hasImported) return;
    setOffered(false);
    endImportOffers();
  }, [hasImported, setOffered]);

  const endOffer = () => {
    setWelcome(false);
    setOffered(false);
    stageFlags.setMyStuffImportMessageComplete();
  };
  const canImport = isBooks && isOffered && !hasImported;
  if (isWelcome && category === ownership.getOnboardingCategory()) {
    return canImport ? (
      <SavesImportGoodreadsMessage onDismiss={endOffer} />
    ) : (
      <SavesWelcomeMessage onDismiss={() => setWelcome(false)} />
    );
  }
  if (!TodayManager.isCategoryUnlocked(category)) return <SavesUnlockMessage category={category} />;
  return canImport ? (
    <SavesImportGoodreadsMessage isMyStuff={processState.accountAge !== 0} onDismiss={endOffer} />
  ) : null;
});
