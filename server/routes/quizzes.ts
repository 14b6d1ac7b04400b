import { catalog } from '../catalog/catalog';
import { type Call, me, self } from '../http/Call';
import { family } from '../http/family';
import { record } from '../http/read';
import { storeNote } from '../records/notes';
import { sparksOf } from '../records/sparks';
import { cards } from '../records/users';
import { freshTitles } from '../today/itemCards';
import { findQuiz, usersWithResult } from '../today/quizzes';

const endSpark = (call: Call) => {
  const user = me(call);
  user.doneSparks = [...new Set([...(user.doneSparks ?? []), call.params.sparkId ?? ''])];
  return { success: true };
};

export const quizzes = family({
  'GET quizByIdPath': (call) => ({ quiz: findQuiz(call.visible, call.params.quizId ?? '') }),
  'PUT completeQuiz': (call) => {
    const { _id } = findQuiz(call.visible, call.params.quizId ?? '');
    const { title: result, totalSelected: picks } = record(call.body.doppelganger);
    storeNote(call.service.world, 'quiz', me(call)._id, { quiz: _id, result, picks });
    return { success: true };
  },
  'GET getQuizRecommendations': (call) => {
    const quiz = findQuiz(call.visible, call.params.quizId ?? '');
    const near = new Set(quiz.items.flatMap((item) => catalog.similar(item, 4)));
    const asked = new Set(quiz.items.map((item) => item._id));
    return {
      items: freshTitles(call.visible, me(call), quiz.category)
        .filter((title) => near.has(title) && !asked.has(title._id))
        .slice(0, 12),
    };
  },
  'GET getQuizRecommendedUsers': (call) => ({
    users: cards(
      call.visible,
      usersWithResult(call.visible, call.params.title).filter((id) => id !== me(call)._id),
    ),
  }),
  'GET getSparksPath': (call) => ({ sparks: sparksOf(call.visible, self(call)) }),
  'PUT realizeSparkPath': endSpark,
  'DELETE dismissSparkPath': endSpark,
});
