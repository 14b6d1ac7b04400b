import { useEffect, useState } from 'react';
import { EVENTS } from '@/core/constants/appEvents';
import { CACHE } from '@/core/constants/storageKeys';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { CacheManager } from '@/session/cache/CacheManager';

interface Result {
  quiz?: { _id?: string };
  [field: string]: unknown;
}

/** How the user did in a quiz, if they have taken it. Only the last quiz's result is kept. */
export function useQuizResult(quizId?: string) {
  const [result, setResult] = useState<Result>();
  useEffect(() => {
    let isOpen = true;
    const read = () =>
      CacheManager.getItem<Result>(CACHE.TODAY_QUIZ_RESULTS, (kept) => {
        if (isOpen && quizId && kept?.quiz?._id === quizId) setResult(kept);
      });
    read();
    const subscription = EventEmitterManager.addListener(null, EVENTS.COMPLETE_QUIZ, read);
    return () => {
      isOpen = false;
      subscription.remove();
    };
  }, [quizId]);
  return result;
}
