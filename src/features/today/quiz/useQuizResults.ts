import { useEffect, useState } from 'react';
import { todayEvents } from '@/analytics/events/today';
import { QuizService } from '@/api/QuizService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { itemsOf } from '@/core/Quiz';
import type { Done, Item, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import type { RouteParams } from '@/nav/params';
import { CacheManager } from '@/session/cache/CacheManager';
import { quizColors, randomCardColor } from './quizColors';
import { averageYear, mostRecommended, tierFor } from './quizOutcome';

function outcomeOf(params: RouteParams['QuizResults'] = {}) {
  const { quiz = {}, itemsSelected = 0, totalQuizItems, averageSelected, averageReleaseYear } = params;
  const headerColor = params.headerColor ?? randomCardColor();
  const selectedIds = [...(params.selectedIds ?? [])];
  const picked = itemsOf(quiz).filter(({ thirdPartyId }) => selectedIds.includes(String(thirdPartyId)));
  return {
    quiz,
    itemsSelected,
    totalQuizItems,
    averageSelected,
    averageReleaseYear,
    headerColor,
    bgColor: quizColors(headerColor).veil,
    selectedIds,
    result: tierFor(quiz.doppelgangers, itemsSelected),
    totalYearAverage: params.totalYearAverage || averageYear(picked),
    itemWithMostRecs: mostRecommended(quiz),
  };
}

export interface Found<T> {
  /** Undefined until loaded. */
  rows?: T[];
  /** Only set after an error. */
  retry?: () => void;
}

function useFound<T>(ask: (done: Done<T[]>) => void): Found<T> {
  const [found, setFound] = useState<Found<T>>({});
  const load = useStable(() => {
    let isOpen = true;
    setFound({});
    ask((error, rows) => isOpen && setFound(error ? { retry: load } : { rows: rows ?? [] }));
    return () => void (isOpen = false);
  });
  useEffect(load, [load]);
  return found;
}

/**
 * Returns the result of a quiz, with suggested titles and people. Also stores the result on the device and sends it to
 * the server.
 */
export function useQuizResults(params: RouteParams['QuizResults']) {
  const [outcome] = useState(() => outcomeOf(params));
  const { quiz, result } = outcome;

  useEffect(() => {
    const { itemsSelected, totalYearAverage } = outcome;
    if (!quiz._id) return;
    const record = { totalSelected: itemsSelected, averageReleaseYear: totalYearAverage, ...result };
    QuizService.completeQuiz(quiz._id, record, () => {});
    todayEvents.visitedQuizResults({ quiz });

    const lists = { quizRecommendations: [], quizRecommendedUsers: [] };
    CacheManager.setItem(Constants.CACHE.TODAY_QUIZ_RESULTS, { ...outcome, ...lists });
    EventEmitterManager.emit(null, Constants.EVENTS.COMPLETE_QUIZ);
  }, [outcome, quiz, result]);
  const items = useFound<Item>((done) => quiz._id && QuizService.getRecommendedQuizItems(quiz._id, done));
  const users = useFound<User>((done) => result.title && QuizService.getRecommendedQuizUsers(result.title, done));

  return { ...outcome, items, users };
}
