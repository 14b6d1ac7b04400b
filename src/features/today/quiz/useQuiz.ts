import { useCallback, useEffect, useState } from 'react';
import { QuizService } from '@/api/QuizService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { messageOf } from '@/core/messageOf';
import type { Quiz } from '@/core/Quiz';
import type { Failure } from '@/core/types';
import { overlays } from '@/nav/overlays';
import { CacheManager } from '@/session/cache/CacheManager';

const KEY = Constants.CACHE.TODAY_QUIZ_SELECTIONS;

interface Kept {
  quizId?: string;
  selectedIds?: string[];
}

/**
 * Loads a quiz and stores the user's picks until they take another quiz. If the quiz can't be loaded, `onMissing` runs
 * after the user has closed the error message.
 */
export function useQuiz(id: string | undefined, origin: string, onMissing: () => void) {
  const [quiz, setQuiz] = useState<Quiz>();
  const [picks, setPicks] = useState<ReadonlySet<string>>(() => new Set());

  useEffect(() => {
    let open = true;
    const tellMissing = (error?: Failure | null) => {
      track('Quiz Loading Error', { 'Quiz Id': id });
      overlays.alert(
        'Oops',
        messageOf(error, 'Had trouble loading this quiz. Please try again later.'),
        [{ text: 'OK', style: 'cancel', onPress: onMissing }],
        { cancelable: false, type: 'Quiz Not Found', origin },
      );
    };
    if (!id) {
      tellMissing();
      return undefined;
    }
    CacheManager.getItem<Kept>(KEY, (kept) => {
      if (open && kept?.quizId === id && kept.selectedIds?.length) setPicks(new Set(kept.selectedIds));
    });
    QuizService.getQuizById(id, (error, found) => {
      if (!open) return;
      if (error || !found) tellMissing(error);
      else setQuiz(found);
    });
    return () => void (open = false);
  }, [id, origin, onMissing]);

  const toggle = useCallback(
    (thirdPartyId: string) => {
      const next = new Set(picks);
      if (!next.delete(thirdPartyId)) next.add(thirdPartyId);
      setPicks(next);
      CacheManager.setItem(KEY, { quizId: quiz?._id, selectedIds: [...next] });
    },
    [picks, quiz],
  );

  return { quiz, picks, toggle };
}
