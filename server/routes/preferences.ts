import { categoriesOf } from '../catalog/categories';
import type { UserRecord } from '../data/types';
import { withMember } from '../data/withMember';
import { type Call, me } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { storeNote } from '../records/notes';
import { dismissedOf, dismissKey, preferencesOf } from '../records/preferences';
import { card, findUser } from '../records/users';
import type { VisibleWorld } from '../records/visible';

const pairs = (world: VisibleWorld, user: UserRecord) =>
  preferencesOf(user).mutedUsersByCategory.map(({ category, user: muted }) => ({ category, user: card(world, muted) }));

/** After a change, the app expects ids in `mutedUsers`. `preferencesPath` returns user cards there. */
const answer = (call: Call) => ({
  contentPreferences: {
    ...preferencesOf(me(call)),
    mutedUsersByCategory: pairs(call.visible, me(call)),
    dismissedItems: dismissedOf(me(call)),
  },
});

type Field = 'hiddenPosts' | 'mutedUsers' | 'mutedCategories' | 'dismissedItems';

const put =
  (field: Field, value: (call: Call) => string, on = true) =>
  (call: Call) => {
    const preferences = preferencesOf(me(call));
    const wanted = value(call);
    if (wanted === me(call)._id) throw new Problem('You cannot mute yourself.');
    me(call).contentPreferences = { ...preferences, [field]: withMember(preferences[field], wanted, on) };
    return answer(call);
  };

const putPair = (on: boolean) => (call: Call) => {
  const preferences = preferencesOf(me(call));
  const { category = '', userId = '' } = call.params;
  if (userId === me(call)._id) throw new Problem('You cannot mute yourself.');
  const others = preferences.mutedUsersByCategory.filter((pair) => pair.user !== userId || pair.category !== category);
  const mutedUsersByCategory = on ? [...others, { category, user: findUser(call.visible, userId)._id }] : others;
  me(call).contentPreferences = { ...preferences, mutedUsersByCategory };
  return answer(call);
};

const param = (name: string) => (call: Call) => call.params[name] ?? '';

const note = (kind: string) => (call: Call) => {
  storeNote(call.service.world, kind, me(call)._id, call.body);
  return { success: true };
};

export const preferences = family({
  'GET preferencesPath': (call) => {
    const kept = preferencesOf(me(call));
    return {
      contentPreferences: {
        ...kept,
        mutedUsers: kept.mutedUsers.map((id) => card(call.visible, id)),
        mutedUsersByCategory: pairs(call.visible, me(call)),
        dismissedItems: dismissedOf(me(call)),
      },
    };
  },
  'PUT hidePostPath': put('hiddenPosts', param('postId')),
  'PUT muteUserPath': put('mutedUsers', param('userId')),
  'PUT unmuteUserPath': put('mutedUsers', param('userId'), false),
  'PUT muteCategoryPath': put('mutedCategories', param('category')),
  'PUT unmuteCategoryPath': put('mutedCategories', param('category'), false),
  'PUT muteCategoryForUserPath': putPair(true),
  'PUT unmuteCategoryForUserPath': putPair(false),
  'PUT dismissItem': put('dismissedItems', ({ params }) =>
    dismissKey(categoriesOf(params.category)[0] ?? '', params.thirdPartyId ?? ''),
  ),
  'POST feedbacksPath': note('feedback'),
  'POST contentReportPath': note('report'),
  'POST appealSuspensionPath': note('appeal'),
});
