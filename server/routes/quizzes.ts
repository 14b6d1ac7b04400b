import { catalog } from '../catalog/catalog';
import type { CatalogItem } from '../data/types';
import { type Call, me, self } from '../http/Call';
import { family } from '../http/family';
import { record } from '../http/read';
import { ownRecord } from '../records/items';
import { storeNote } from '../records/notes';
import { wantsOnPage } from '../records/preferences';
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
    const user = me(call);
    const quiz = findQuiz(call.visible, call.params.quizId ?? '');
    const asked = new Set(quiz.items.map((item) => item._id));
    const near = (items: CatalogItem[]) =>
      new Set(
        items.flatMap((item) =>
          catalog
            .similar(item, 4 + asked.size)
            .filter(({ _id }) => !asked.has(_id))
            .slice(0, 4),
        ),
      );
    const all = near(quiz.items);
    // The app marks the titles picked in the quiz as finished. Titles similar to these come first, and the others only
    // fill the list.
    const isFinished = ({ categories: [category = ''], thirdPartyId }: CatalogItem) =>
      !!ownRecord(call.visible, user._id, category, thirdPartyId)?.doneIt;
    const picked = near(quiz.items.filter(isFinished));
    return {
      items: freshTitles(call.visible, user, quiz.category)
        .filter((item) => all.has(item))
        .sort((one, other) => Number(picked.has(other)) - Number(picked.has(one)))
        .slice(0, 12),
    };
  },
  'GET getQuizRecommendedUsers': (call) => ({
    users: cards(
      call.visible,
      usersWithResult(call.visible, call.params.title).filter(
        (id) => id !== me(call)._id && wantsOnPage(call.visible, me(call), { _id: id, owner: id }),
      ),
    ),
  }),
  'GET getSparksPath': (call) => ({ sparks: sparksOf(call.visible, self(call)) }),
  'PUT realizeSparkPath': endSpark,
  'DELETE dismissSparkPath': endSpark,
});
