/*
 * Reports cards of the Today page as they are seen, swiped or tapped. Each viewing method splits
 * the card from the view, takes properties fitting the card's kind, and adds its position and
 * origin before calling `track`. Many share one event name, so "Card Type" is what separates them
 * in reports. Marketing hears only of unclaimed auto-lists and taps on a promo link. The order of
 * the spreads matters, as a later property replaces an earlier one of the same name.
 */
import { track } from '@/core/analytics';
import type {
  AskCard,
  BundleCard,
  DiscussionCard,
  ItemCard,
  ListCard,
  PromoLinkCard,
  QuizCard,
  ShownCard,
} from '@/core/cardTypes';
import { CategoryHelper } from '@/core/CategoryHelper';
import { marketing } from '@/platform/analytics';
import { categoryValue } from '../groups/categoryValue';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import { listOwnerType, listProps, sparkProps } from '../groups/listProps';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { askProps, discussionProps, promoProps, type Promo } from '../groups/postProps';
import { quizProps } from '../groups/quizProps';
import { ownProps, variantProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

/** Where the card stands among the cards, from 0, and where the user is. */
interface View {
  index: number;
  origin?: TrackingOrigin;
}
/**
 * A view plus the card under a field name of its own; methods take that field out and pass the
 * rest on as the `View`.
 */
type Of<Name extends string, Card> = View & Record<Name, Card>;

/**
 * Shared by the viewing methods, so a change here renames the event for all the card kinds that
 * use it.
 */
const VIEWED = 'Viewed Today Card';

const BUNDLES: Record<string, string> = {
  discoverList: 'Discover Personalized List Card',
  mostSavedListCard: 'Most Saved List Card',
  liveListCard: 'Live List Card',
};

/**
 * Reports count from 1: the first card, with index 0, has position 1.
 */
const at = ({ index }: View) => ({ 'Card Position': index + 1 });
const here = ({ origin }: View) => ({ ...originProps(origin), ...ownProps() });

/** Cards of any kind can be reported with what they share with an item. */
const asItem = (card: ShownCard) => card as TrackedItem;

/**
 * Shared by the swipe and the plain item view, so both describe a card alike. The card type
 * depends on whether the reason contains "crossCategoryTarget|" anywhere in it. Filters arrive as
 * one text and leave as an array: "Books, Movies" becomes `['Books', 'Movies']`, and no text stays
 * undefined.
 */
const itemCardProps = (card: ShownCard, view: View, filters?: string) => ({
  ...itemProps(asItem(card), view.origin),
  ...at(view),
  'Card Type': card.reasonType?.includes('crossCategoryTarget|') ? 'Publisher Cross Category' : 'Item',
  'Category Filters Applied': filters?.split(', '),
});

/**
 * `own` comes last, which lets each kind of list card set its "Card Type" over anything the list
 * or position supplies.
 */
const viewedList = ({ list, ...view }: Of<'list', ListCard>, own: object) =>
  track(VIEWED, { ...listProps(list, view.origin), ...at(view), ...own });

/** One report for each kind of card that has come into view, and one for the swipe from card to card. */
export const todayCards = neverThrowing({
  swipedTodayCard(swipe: Of<'item', ShownCard> & { filters?: string; swipeDirection?: 'Up' | 'Down' }) {
    // Filters and direction are taken out here so that `view` keeps just the index and origin.
    const { item, filters, swipeDirection, ...view } = swipe;
    track('Today Swipe', { ...itemCardProps(item, view, filters), Direction: swipeDirection });
  },

  viewedTodayCard: ({ item, filters, ...view }: Of<'item', ItemCard> & { filters?: string }) =>
    track(VIEWED, itemCardProps(item, view, filters)),

  // The blank at the end is part of the name under which these have always been counted.
  viewedCrossCategoryCard: ({ item, ...view }: Of<'item', ItemCard>) =>
    track(VIEWED, { ...itemProps(asItem(item), view.origin), ...at(view), 'Card Type': 'Cross category ' }),

  // Falls back to "List" only when the owner type is null or undefined.
  viewedTodayListCard: (view: Of<'list', ListCard>) =>
    viewedList(view, { 'Card Type': listOwnerType(view.list) ?? 'List' }),

  viewedTodayTargetedListCard: (view: Of<'list', ListCard>) =>
    viewedList(view, { 'Card Type': 'Targeted List Card', ...variantProps() }),

  viewedTodayBLMListCard: (view: Of<'list', ListCard>) => viewedList(view, { 'Card Type': 'BLM List' }),

  viewedTodayStreamingListCard(view: Of<'list', ListCard>) {
    const { reasonText } = view.list;
    // The reason text serves twice: as the card type, with "Streaming List" standing in when it is
    // missing or empty, and unchanged as "Rich Why Type".
    viewedList(view, { 'Card Type': reasonText || 'Streaming List', 'Rich Why Type': reasonText, ...variantProps() });
  },

  // Every view is tracked, but the marketing steps are for lists still open to be claimed.
  // `hasClaimedSpark` lets the caller say that a claim was made even if the card itself does not
  // show it as realized.
  viewedTodaySparkCard({ spark, hasClaimedSpark, ...view }: Of<'spark', ListCard> & { hasClaimedSpark: boolean }) {
    track(VIEWED, { ...sparkProps(spark), ...originProps(view.origin), ...at(view), 'Card Type': 'Auto-list' });
    if (spark.realized || hasClaimedSpark) return;
    marketing.event('Viewed unclaimed auto-list', { Title: spark.tag, Category: categoryValue(spark.categories) });
    // The category becomes part of the array's name, so tags are gathered by category; if none can
    // be formatted, they go to plain `unclaimedAutolists`.
    const category = CategoryHelper.format(spark.categories) ?? '';
    if (spark.tag) marketing.addToArray(`unclaimedAutolists${category}`, spark.tag);
    // Comes last so that the event and the tag have both been handed over before the flush.
    marketing.flush();
  },

  // Asks are counted under an event name of their own, so totals of "Viewed Today Card" leave them
  // out.
  viewedTodayAskCard: ({ item, commonRecs, ...view }: Of<'item', AskCard> & { commonRecs?: number }) =>
    track('Viewed Ask in Today', {
      ...askProps(item, view.origin),
      ...at(view),
      'Card Type': 'Ask',
      'Num Recs in Common': commonRecs,
    }),

  viewedTodayProductCard: ({ card, ...view }: Of<'card', ShownCard>) =>
    track(VIEWED, { ...itemProps(asItem(card), view.origin), ...at(view), 'Card Type': 'Product' }),

  viewedTodayUnlockCard: ({ card, ...view }: Of<'card', ShownCard>) =>
    track(VIEWED, { ...itemProps(asItem(card), view.origin), ...at(view), 'Card Type': 'Unlock Category' }),

  viewedTodayQuizCard: ({ card, ...view }: Of<'card', QuizCard>) =>
    track(VIEWED, { ...quizProps(card), ...originProps(view.origin), ...at(view) }),

  // The reason type picks the name from `BUNDLES`: `liveListCard` gives "Live List Card", while an
  // unknown or missing one gives "Bundled List Card". A card without items reports an empty array.
  viewedDiscoverListCard: ({ card, ...view }: Of<'card', BundleCard | ListCard>) =>
    track(VIEWED, {
      'Card Type': BUNDLES[card.reasonType ?? ''] ?? 'Bundled List Card',
      ...originProps(view.origin),
      ...variantProps(),
      ...at(view),
      'Card Items': (card.items ?? []).map(({ thirdPartyId }) => thirdPartyId),
      'Card Text': card.reasonText,
    }),

  // Has no card to describe, so the report rests on position, origin and user alone.
  viewedTodayDynamicListCard: (view: View) =>
    track(VIEWED, { ...at(view), 'Card Type': 'Dynamic List Card', ...here(view) }),

  viewedTodaySetStreamingCard: (view: View) =>
    track(VIEWED, { ...at(view), 'Card Type': 'Set Streaming Services', ...here(view) }),

  viewedTodayDiscussionCard: ({ card, ...view }: Of<'card', DiscussionCard>) =>
    track(VIEWED, { ...discussionProps(card), ...at(view), 'Card Type': 'Discussion', ...here(view) }),

  /** The paid button of an item or a list. */
  tappedTodayPromoItemCTA: ({ item, promo, origin }: { item: TrackedItem; promo: Promo; origin: TrackingOrigin }) =>
    track('Tapped Today Promo Item CTA', {
      ...originProps(origin),
      ...ownProps(),
      ...promoProps(promo),
      'Item Title': item.title,
      'Item Id': item._id,
    }),

  // A promo can bring its own event name, which then replaces the shared one; an empty or missing
  // name falls back to it. The promo's properties are spread last and win over the card type and
  // position.
  viewedTodayPromoLinkCard: ({ promo, ...view }: Of<'promo', PromoLinkCard>) =>
    track(promo.event || VIEWED, { ...at(view), 'Card Type': 'Promo Link Card', ...here(view), ...promoProps(promo) }),

  tappedTodayPromoLinkCTA({ promo, origin }: { promo: Promo; origin: TrackingOrigin }) {
    // Built once so that both services receive the same properties.
    const props = { ...originProps(origin), ...ownProps(), ...promoProps(promo) };
    track('Tapped Today Promo Link CTA', props);
    marketing.event('Tapped Today Promo Link CTA', props);
  },

  clickedTodayDiscussionCard: ({ discussion, origin }: { discussion: DiscussionCard; origin: TrackingOrigin }) =>
    track('Clicked on Today Discussion Card', { ...originProps(origin), ...discussionProps(discussion) }),

  pressedCtaOnTodayCard: ({ type, origin }: { type: string; origin: TrackingOrigin }) =>
    track('Tapped Today Card CTA', { CTA: type, ...originProps(origin), ...ownProps() }),
});
