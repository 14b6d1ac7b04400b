import { TextHelper } from '@/core/TextHelper';
import type { Suggestion, User } from '@/core/types';
import type { PushNote } from '@/platform/pushNote';
import { session } from '@/session/session';
import { BrazeService } from '../BrazeService';
import { members } from '../event';
import { categoryValue } from '../groups/categoryValue';
import type { TrackedItem } from '../groups/itemProps';
import type { TrackedList } from '../groups/listProps';
import { notificationProps } from '../groups/notificationProps';
import { promoProps, type Promo, type TrackedAsk } from '../groups/postProps';
import { telemetry } from '../telemetry';

const send = telemetry.trackBrazeEvent;

const SCREENPLAY = ['TV & Movies', 'TV Shows', 'Movies'];

/** Returns the category's name in marketing attributes, where movies and shows are one category. */
export const profileCategory = (categories?: string[]) => {
  const category = categoryValue(categories);
  return SCREENPLAY.includes(category) ? 'Screenplay' : category;
};

const alone = (event: string) => () => send(event);
const ofTitle = (event: string, title?: string, categories?: string | string[]) =>
  send(event, { Title: title, Category: categoryValue(categories) });
const ofItem = (event: string, { title, categories }: TrackedItem) => ofTitle(event, title, categories);

const ofSpark =
  (event: string, keep: (category: string, tag?: string) => void) =>
  ({ tag, categories }: TrackedList) => {
    ofTitle(event, tag, categories);
    keep(profileCategory(categories), tag);
  };

/** Events and attributes for the marketing service. The other event tables send them together with their own events. */
export const marketingEvents = members({
  _lpTrackRecommendedItem(item: TrackedItem) {
    ofItem('Recommended an experience', item);
    const { categories, title, thirdPartyId } = item;
    BrazeService.postRecommendation(categories?.[0], title, thirdPartyId === undefined ? undefined : `${thirdPartyId}`);
  },
  _lpTrackRecommendedTodayItem: () => BrazeService.incrementTodayRecommendCount(),
  _lpTrackPostOnboardingRecommend: () => BrazeService.incrementPostOnboardingRecommendCount(),
  _lpTrackSavedItem(item: TrackedItem) {
    ofItem('Saved an experience', item);
    BrazeService.postSave(item.categories?.[0], item.title);
  },
  _lpTrackSavedTodayItem: () => BrazeService.incrementTodaySaveCount(),
  /**
   * `verb` depends on the item's category. For a book, for example, it is "Read", or "UnRead" if the user takes it
   * back.
   */
  _lpTrackCompletedItem: (item: TrackedItem, verb: string) => ofItem(`${verb} an experience`, item),
  _lpTrackDislikedItem: (item: TrackedItem) => ofItem('Disliked an experience', item),

  _lpTrackCreatedAsk({ askText, categories }: TrackedAsk) {
    const category = categoryValue(categories);
    send('Created an ask', { 'Ask Title': askText, Category: category });
    BrazeService.postCreatedAsk(category);
  },
  _lpTrackViewedAsk: () => BrazeService.incrementViewedAskCount(),
  _lpTrackAddedSuggestion({ itemInfo, parentAsk }: Suggestion) {
    const category = categoryValue(itemInfo?.categories);
    const askText = typeof parentAsk === 'object' ? parentAsk.askText : undefined;
    send('Suggested an experience', { Title: itemInfo?.title, 'Ask Title': askText, Category: category });
    BrazeService.postSuggestion(category);
  },

  _lpTrackCreatedList({ title, categories }: TrackedList) {
    ofTitle('Created new list', title, categories);
    BrazeService.postCreatedList(categoryValue(categories));
  },
  _lpTrackUnclaimedAutolist: ofSpark('Viewed unclaimed auto-list', BrazeService.postUnclaimedAutolist),
  _lpTrackClaimedAutolist: ofSpark('Claimed auto-list', BrazeService.postClaimedAutolist),
  _lpTrackDismissedAutolist: ofSpark('Dismissed auto-list', BrazeService.postDismissedAutolist),

  _lpTrackFollowedUser({ _id, handle }: User) {
    send('Followed a user', { 'Followed User Id': _id, 'Followed User Handle': handle });
    BrazeService.postFollowingCount(session.user.following?.length ?? 0);
  },
  _lpTrackFollowedHashtag(name: string) {
    send('Hashtag Followed', { Name: name });
    BrazeService.postFollowedHashtag(name);
  },
  _lpTrackViewedDiscussion: () => BrazeService.incrementViewedDiscussionCount(),
  _lpTrackTouchedShareInvite: alone('Touched Share Invite Link'),

  _lpTrackInitiatedSession: (name: string) => send(`Initiated ${name.toLowerCase()} session`),
  _lpTrackFeedSession: (number: number) => BrazeService.postFeedSessionNumber(number),
  _lpTrackOpenedAppFromPushNotification: (notification: PushNote) =>
    send('App opened from push notification', notificationProps(notification)),

  _lpTrackSelectedCategory: (category?: string) => send('Category selected', { Category: categoryValue(category) }),
  _lpTrackSelectedGenre: (title?: string, category?: string) => ofTitle('Genre selected', title, category),
  _lpTrackSelectedGenres(category: string, genres: string[]) {
    send('Selected genres', { Category: category, 'Num Genres Selected': genres.length });
    BrazeService.postGenres(category, genres);
  },
  _lpTrackInteractedWithSubcategoryFilter(subcategory?: string, category?: string) {
    send('Interacted with subcategory filter', { Subcategory: subcategory, Category: category });
    BrazeService.postSubcategoryInteraction(subcategory, category);
  },
  _lpTrackSelectedStreamingService: (title?: string) => send('Streaming service selected', { Title: title }),
  _lpTrackUnlockedCategory(category: string) {
    const name = category.toLowerCase() === 'screenplay' ? 'TV & Movies' : TextHelper.convertToProperCase(category);
    send('Category unlocked', { Category: categoryValue(name) });
    BrazeService.postUnlockedCategory(name);
  },
  _lpTrackOnboardingCategory: (category: string) => BrazeService.postOnboardingCategory(category),
  _lpTrackBadgeUnlock: (type?: string) => send('Badge Unlocked', { Type: type }),

  _lpTrackTappedTodayPromoCTA: ({ cohort }: Promo) =>
    send('Tapped Today Concept Card CTA', { 'Concept Card Title': cohort }),
  _lpTrackTappedTodayPromoLinkCTA: (promo: Promo) => send('Tapped Today Promo Link CTA', promoProps(promo)),
  /** `category` is a name from `categoryValue`, such as "TV & Movies". */
  _lpTrackViewedTodayEndCard(category: string, streak?: number, total?: number) {
    send('Viewed Today End Card', { Category: category });
    BrazeService.postTodayStatsForCategory(category === 'TV & Movies' ? 'Screenplay' : category, streak, total);
  },
  _lpTrackDisabledTodayQuizzes: alone('Disabled Today Quizzes'),
  _lpTrackEnabledTodayQuizzes: alone('Enabled Today Quizzes'),
  _lpTrackTVEncourageSetReminder: (when?: string) => send('Connect TV Set Reminder', { When: when }),
});
