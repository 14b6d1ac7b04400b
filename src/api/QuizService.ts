import type { Done, Item, User } from '@/core/types';
import { field, whole } from './answers';
import { CoreService, type Reply } from './CoreService';
import { route } from './route';

/** The taste quiz of the Today tab, and what is recommended from its result. */
class Quizzes extends CoreService {
  getQuizById(quizId: string, done: Done<object>) {
    this.get(route('quizByIdPath', { quizId }), field('quiz', done));
  }

  completeQuiz(quizId: string, doppelganger: object, done: Done<Reply>) {
    this.put(route('completeQuiz', { quizId }), { doppelganger }, whole(done));
  }

  getRecommendedQuizItems(quizId: string, done: Done<Item[]>) {
    this.get(route('getQuizRecommendations', { quizId }), field('items', done));
  }

  /** People with the same result, by its title. */
  getRecommendedQuizUsers(title: string, done: Done<User[]>) {
    this.get(route('getQuizRecommendedUsers', { title }), field('users', done));
  }
}

export const QuizService = new Quizzes();
