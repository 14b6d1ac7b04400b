import { useEffect, useState } from 'react';
import { todayEvents } from '@/analytics/events/today';
import { QuizService } from '@/api/QuizService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { itemsOf } from '@/core/Quiz';
import type { Item, User } from '@/core/types';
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

/**
 * Returns the result of a quiz, with suggested titles and people. Also stores the result on the device and sends it to
 * the server.
 */
export function useQuizResults(params: RouteParams['QuizResults']) {
  const [outcome] = useState(() => outcomeOf(params));
  const [items, setItems] = useState<Item[]>([]);
  const [users, setUsers] = useState<User[]>([]);

  useEffect(() => {
    const { quiz, result, itemsSelected, totalYearAverage } = outcome;
    if (!quiz._id) return undefined;
    let open = true;
    const record = { totalSelected: itemsSelected, averageReleaseYear: totalYearAverage, ...result };
    QuizService.completeQuiz(quiz._id, record, () => {});
    QuizService.getRecommendedQuizItems(quiz._id, (_, found) => open && setItems(found ?? []));
    if (result.title) QuizService.getRecommendedQuizUsers(result.title, (_, found) => open && setUsers(found ?? []));
    todayEvents.visitedQuizResults({ quiz });

    const lists = { quizRecommendations: [], quizRecommendedUsers: [] };
    CacheManager.setItem(Constants.CACHE.TODAY_QUIZ_RESULTS, { ...outcome, ...lists });
    EventEmitterManager.emit(null, Constants.EVENTS.COMPLETE_QUIZ);
    return () => void (open = false);
  }, [outcome]);

  return { ...outcome, items, users };
}
