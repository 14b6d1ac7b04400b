import { TextHelper } from '@/core/TextHelper';
import { marketing } from '@/platform/analytics';

type Answer = (error?: unknown, result?: null) => void;
type Value = string | number | boolean | null | undefined;

const MISSING = { error: 'missing userAttribute, or value' };

/** Returns the name of a per-category attribute, such as "savedBooks", or an empty string without a category. */
const named = (base: string, category?: string | null) =>
  category ? base + TextHelper.convertToProperCase(category) : '';

const ignore: Answer = () => {};

function setAll(names: string[], values: Value[], done = ignore) {
  if (names.includes('')) return done(MISSING, null);
  let left = names.length;
  names.forEach((name, at) => marketing.attribute(name, values[at], () => --left || done()));
}

function add(name: string, value: Value | string[], done = ignore) {
  if (!name || !value) return done(MISSING, null);
  for (const one of Array.isArray(value) ? value : [value]) marketing.addToArray(name, String(one), done);
}

function remove(name: string, value: Value, done = ignore) {
  if (!name || !value) return done(MISSING, null);
  marketing.removeFromArray(name, String(value), done);
}

const addTo = (name: string) => (value?: string | null, done?: Answer) => add(name, value, done);
const addToCategory = (base: string) => (category?: string | null, value?: string | string[] | null, done?: Answer) =>
  add(named(base, category), value, done);
const set = (name: string) => (value: Value, done?: Answer) => setAll([name], [value], done);
const increment = (name: string) => (done?: Answer) => marketing.increment(name, 1, done);

/** Sets the attributes by which the marketing service selects the recipients of its messages. */
export const BrazeService = {
  logout: (done?: Answer) => setAll(['Logged In'], [false], done),

  postRecommendation(category?: string | null, title?: string, thirdPartyId?: string, done?: Answer) {
    add(named('recommended', category), title, done);
    add(category ? `${named('recommended', category)}ID` : '', thirdPartyId, done);
  },
  postSave: addToCategory('saved'),
  postCreatedAsk: addTo('createdAskCategories'),
  postSuggestion: addTo('suggestionCategories'),
  postCreatedList: addTo('createdListCategories'),

  postUnclaimedAutolist: addToCategory('unclaimedAutolists'),
  postClaimedAutolist(category?: string | null, tag?: string, done?: Answer) {
    remove(named('unclaimedAutolists', category), tag, done);
    add(named('claimedAutolists', category), tag, done);
  },
  postDismissedAutolist: addToCategory('dismissedAutolists'),

  postUnlockedCategory: addTo('unlockedCategories'),
  postSubcategoryInteraction: (subcategory?: string, category?: string | null, done?: Answer) =>
    add(named('subcategoryInterests', category), subcategory, done),
  postGenres: addToCategory('genres'),
  postFollowedHashtag: addTo('followedHashtags'),
  postOnboardingCategory: set('onboardingCategory'),

  postFollowingCount: set('followingCount'),
  postFeedSessionNumber: set('feedSessionNumber'),
  postTodayStatsForCategory: (category: string, streak: Value, completed: Value, done?: Answer) =>
    setAll([named('todayStreak', category), named('todayCompletionCount', category)], [streak, completed], done),

  incrementTodaySaveCount: increment('todaySaveCount'),
  incrementTodayRecommendCount: increment('todayRecommendCount'),
  incrementPostOnboardingRecommendCount: increment('postOnboardingRecommendCount'),
  incrementViewedAskCount: increment('viewedAskCount'),
  incrementViewedDiscussionCount: increment('viewedDiscussionCount'),
};
