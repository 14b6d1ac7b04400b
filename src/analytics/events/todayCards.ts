import type {
  AskCard,
  BundleCard,
  DiscussionCard,
  ListCard,
  PromoLinkCard,
  QuizCard,
  ShownCard,
} from '@/core/cardTypes';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { event, inSequence, members } from '../event';
import { categoryValue } from '../groups/categoryValue';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import { listOwnerType } from '../groups/listProps';
import { askProps, discussionProps, promoProps, type Promo } from '../groups/postProps';
import { quizProps } from '../groups/quizProps';
import { variantProps } from '../groups/userProps';
import { category, fields, list, origin, spark, user, type From } from '../parts';
import { marketingEvents } from './marketing';

type Of<Name extends string, Card> = Record<Name, Card>;
type Card = Partial<ShownCard> & { cta?: string; variant?: string; commonInterest?: unknown };

const VIEWED = 'Viewed Today Card';

const BUNDLES: Record<string, string> = {
  discoverList: 'Discover Personalized List Card',
  discoverPersonalizedList: 'Discover Personalized List Card',
  mostSavedListCard: 'Most Saved List Card',
  liveListCard: 'Live List Card',
};

const TASTE_VARIANTS: Record<string, string> = {
  genresFront: 'Genres Position 1',
  genresEnd: 'Genres At End',
  personalityFront: 'Personality Position 1',
  // Misspelled, but reports depend on it.
  personalityEnd: 'Personalty At End',
};
export const tasteVariant = ({ variant }: { variant?: string }) => ({
  'Taste Profile Variant': TASTE_VARIANTS[variant ?? ''],
});

const at = ({ index }: { index: number; card?: unknown }) => ({ 'Card Position': index + 1 });
const kind = (type: string, props: object = {}) => ({ 'Card Type': type, ...props });

const asItem =
  <Name extends string>(field: Name) =>
  (about: Of<Name, object> & From) =>
    itemProps(about[field] as TrackedItem, about.origin);
const cardAsItem = asItem('card');

const itemKind = ({ item }: Of<'item', object>) =>
  kind((item as ShownCard).reasonType?.includes('crossCategoryTarget|') ? 'Publisher Cross Category' : 'Item');
const filters = (about: { filters?: string | readonly string[] }) => ({
  'Category Filters Applied': typeof about.filters === 'string' ? about.filters.split(', ') : about.filters,
});
export const itemCard = [asItem('item'), at, itemKind, filters] as const;

const promoName = ({ promo }: Of<'promo', Promo>) => promo.event || VIEWED;

export const todayCardEvents = members({
  viewedTodayCard: event(VIEWED, ...itemCard),
  // The card type ends in a space. Keep it, because reports depend on it.
  viewedCrossCategoryCard: event(VIEWED, asItem('item'), at, kind('Cross category ')),

  viewedTodayListCard: event(VIEWED, list, at, ({ list }: Of<'list', ListCard>) => kind(listOwnerType(list) ?? 'List')),
  viewedTodayTargetedListCard: event(VIEWED, list, at, kind('Targeted List Card'), variantProps),
  viewedTodayBLMListCard: event(VIEWED, list, at, kind('BLM List')),
  viewedTodayStreamingListCard: event(
    VIEWED,
    list,
    at,
    ({ list: { reasonText } }: Of<'list', ListCard>) =>
      kind(reasonText || 'Streaming List', { 'Rich Why Type': reasonText }),
    variantProps,
  ),
  viewedTodaySparkCard: inSequence(
    event(VIEWED, spark, origin, at, kind('Auto-list')),
    ({ spark, hasClaimedSpark }: Of<'spark', ListCard> & { hasClaimedSpark?: boolean }) => {
      if (!spark.realized && !hasClaimedSpark) marketingEvents._lpTrackUnclaimedAutolist(spark);
    },
  ),
  viewedDiscoverListCard: event(
    VIEWED,
    ({ card }: Of<'card', BundleCard | ListCard>) => kind(BUNDLES[card.reasonType ?? ''] ?? 'Bundled List Card'),
    origin,
    variantProps,
    at,
    ({ card }: Of<'card', BundleCard | ListCard>) => ({
      'Card Items': (card.items ?? []).map(({ thirdPartyId }) => thirdPartyId),
      'Card Text': card.reasonText,
    }),
  ),
  viewedTodayDynamicListCard: event(VIEWED, at, kind('Dynamic List Card'), origin, user),
  viewedTodaySaveMoreCard: event(
    VIEWED,
    at,
    ({ card }: Of<'card', Card>) =>
      kind('Build Your Saves List', {
        'Build Your Watchlist CTA': card.cta,
        Category: categoryValue(card.category),
      }),
    origin,
  ),

  viewedTodayAskCard: event(
    'Viewed Ask in Today',
    ({ item, origin }: Of<'item', AskCard> & From) => askProps(item, origin),
    at,
    kind('Ask'),
    fields({ 'Num Recs in Common': 'commonRecs' }),
  ),
  viewedTodayDiscussionCard: event(
    VIEWED,
    ({ card }: Of<'card', DiscussionCard>) => discussionProps(card),
    at,
    kind('Discussion'),
    origin,
    user,
  ),
  viewedTodayQuizCard: event(VIEWED, ({ card }: Of<'card', QuizCard>) => quizProps(card), origin, at),

  viewedTodayProductCard: event(VIEWED, cardAsItem, at, kind('Product')),
  viewedTodayUnlockCard: event(VIEWED, cardAsItem, at, kind('Unlock Category')),
  viewedTodayPickMoreCard: event(
    VIEWED,
    cardAsItem,
    at,
    kind('Auto List Tag', { 'Auto List Tag CTA Variant': 'Control' }),
  ),
  viewedTodayUserCard: event(VIEWED, cardAsItem, at, ({ card }: Of<'card', Card>) =>
    kind('Follower', { 'Rich Why Type': card.commonInterest ? 'Auto List User' : 'Influencer' }),
  ),
  viewedTodayContactCard: event(
    VIEWED,
    cardAsItem,
    at,
    kind('Follow Contacts', { 'Rich Why Type': 'Follow Contacts' }),
  ),
  viewedTodayInviteCard: event(
    VIEWED,
    at,
    ({ card }: Of<'card', Card>) =>
      kind('Invite Friends', { 'Rich Why Type': 'Invite Friends', 'Rich Why': card.reasonText }),
    origin,
    user,
  ),
  viewedTodayPrivateGroupCard: event(
    VIEWED,
    at,
    kind('Group Creation', { 'Rich Why Type': 'Private Groups' }),
    origin,
    user,
  ),
  viewedTodaySetStreamingCard: event(VIEWED, at, kind('Set Streaming Services'), origin, user),
  viewedTodayPushNoteCard: event(VIEWED, at, kind('Push Note Promo'), origin, user),
  viewedUnlockCatCard: event(
    VIEWED,
    at,
    ({ card }: Of<'card', Card>) =>
      kind('Unlock Categories', {
        Category: card.category,
        'Unlock Categories CTA': card.cta?.replaceAll('\n', ' '),
        'Unlock Categories Variant': card.variant,
      }),
    origin,
    user,
  ),
  viewedTodayTasteProfileCard: event(
    VIEWED,
    at,
    ({ card }: Of<'card', Card>) =>
      kind(
        `Taste Profile ${card.variant?.includes('personality') ? 'Personalities' : 'Genre Based'}`,
        tasteVariant(card),
      ),
    origin,
    user,
  ),

  viewedTodayPromoCard: event(
    VIEWED,
    at,
    ({ promo }: Of<'promo', Promo>) => kind('Concept Test', { 'Concept Card Title': promo.cohort }),
    origin,
    user,
  ),
  viewedTodayPromoBackendCard: event(
    promoName,
    at,
    ({ promo }: Of<'promo', Promo>) =>
      kind('Promo Card', {
        'Promo Card Title': promo.cohort,
        'Promo Test Type': promo.test,
        'Promo Description': promo.description,
        'Promo Modal Text': promo.modalText,
      }),
    origin,
    user,
  ),
  viewedTodayPromoLinkCard: event(
    promoName,
    at,
    kind('Promo Link Card'),
    origin,
    user,
    ({ promo }: Of<'promo', Promo | PromoLinkCard>) => promoProps(promo),
  ),

  viewedTodayTutorialCard: event(({ event }: { event: string }) => event, fields({ origin: 'origin' }), category),
  viewedTodayEndCard: inSequence(
    event(
      'Viewed Today End Card',
      category,
      fields({ 'Card Count': 'totalCount', CTA: 'cta' }),
      () => processState.accountAge === 0 && { 'Discover Variant': session.user.discoverEndCardVariant },
    ),
    (about: { category?: string; streakCount?: number; totalCount?: number }) =>
      marketingEvents._lpTrackViewedTodayEndCard(categoryValue(about.category), about.streakCount, about.totalCount),
  ),
});
