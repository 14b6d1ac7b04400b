import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { TodayManager } from '@/features/today/TodayManager';
import { ownership } from '@/session/ownership';
import { processState } from '@/session/processState';
import { stageFlags } from '@/session/stages/stageFlags';
import { SavesImportGoodreadsMessage } from '../components/SavesImportGoodreadsMessage';
import { endImportOffers, hasImportedBooks } from '../importBooks';
import { SavesUnlockMessage } from '../messages/SavesUnlockMessage';
import { SavesWelcomeMessage } from '../messages/SavesWelcomeMessage';

/**
 * Returns which messages to show, and functions to dismiss them. The welcome message appears only during the first
 * visit.
 */
export function useMessages() {
  const [isWelcome, setWelcome] = useState(() => !stageFlags.isMyStuffInitialTabMessageComplete());
  const [isImportOffered, setImportOffered] = useState(() => !stageFlags.isMyStuffImportMessageComplete());
  useEffect(() => stageFlags.setMyStuffInitialTabMessageComplete(), []);
  return { isWelcome, setWelcome, isImportOffered, setImportOffered };
}

interface Props extends ReturnType<typeof useMessages> {
  category: string;
}

export const SavesMessage = observer(function SavesMessage({ category, ...messages }: Props) {
  const { isWelcome, setWelcome, isImportOffered, setImportOffered } = messages;

  const isBooks = category === 'Books';
  const hasImported = isBooks && isImportOffered && hasImportedBooks();
  useEffect(() => {
    if (!hasImported) return;
    setImportOffered(false);
    endImportOffers();
  }, [hasImported, setImportOffered]);

  const endOffer = () => {
    setWelcome(false);
    setImportOffered(false);
    stageFlags.setMyStuffImportMessageComplete();
  };
  const canImport = isBooks && isImportOffered && !hasImported;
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
