import type { Done, Item, User } from '@/core/types';
import { field, whole } from './answers';
import { request, type Reply } from './CoreService';
import { route } from './route';

/** The taste quiz of the Today tab, and what is recommended from its result. */
export const QuizService = {
  getQuizById(quizId: string, done: Done<object>) {
    request.get(route('quizByIdPath', { quizId }), field('quiz', done));
  },

  completeQuiz(quizId: string, doppelganger: object, done: Done<Reply>) {
    request.put(route('completeQuiz', { quizId }), { doppelganger }, whole(done));
  },

  getRecommendedQuizItems(quizId: string, done: Done<Item[]>) {
    request.get(route('getQuizRecommendations', { quizId }), field('items', done));
  },

  /** People with the same result, by its title. */
  getRecommendedQuizUsers(title: string, done: Done<User[]>) {
    request.get(route('getQuizRecommendedUsers', { title }), field('users', done));
  },
};
