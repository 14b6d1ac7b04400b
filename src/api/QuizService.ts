import type { Quiz } from '@/core/Quiz';
import type { Done, Item, User } from '@/core/types';
import { field, wholeReply } from './callbacks';
import { request, type Reply } from './CoreService';
import { route } from './route';

/** The taste quizzes on the Today tab, and recommendations based on their results. */
export const QuizService = {
  getQuizById(quizId: string, done: Done<Quiz>) {
    request.get(route('quizByIdPath', { quizId }), field('quiz', done));
  },

  completeQuiz(quizId: string, doppelganger: object, done: Done<Reply>) {
    request.put(route('completeQuiz', { quizId }), { doppelganger }, wholeReply(done));
  },

  getRecommendedQuizItems(quizId: string, done: Done<Item[]>) {
    request.get(route('getQuizRecommendations', { quizId }), field('items', done));
  },

  /** Loads users with the same quiz result. `title` is the result's title. */
  getRecommendedQuizUsers(title: string, done: Done<User[]>) {
    request.get(route('getQuizRecommendedUsers', { title }), field('users', done));
  },
};
