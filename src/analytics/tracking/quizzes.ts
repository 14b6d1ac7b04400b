/*
 * Reports the quiz selection screen and the results screen; the first may be reported before a
 * quiz is known and then carries only the origin, while the second needs a quiz.
 */
import { track } from '@/core/analytics';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { quizProps } from '../groups/quizProps';
import { ownProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

type Quiz = Parameters<typeof quizProps>[0];

/** Taking the daily quiz. */
export const quizzes = neverThrowing({
  quizSelectionScreenLoaded: (origin: TrackingOrigin, quiz?: Quiz) =>
    track('Quiz Selection Screen Loaded', { ...originProps(origin), ...(quiz && quizProps(quiz)) }),

  visitedQuizResults: ({ quiz }: { quiz: Quiz }) => track('Quiz App Results', { ...ownProps(), ...quizProps(quiz) }),
});
