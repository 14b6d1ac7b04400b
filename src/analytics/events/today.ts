import type { ShownCard } from '@/core/cardTypes';
import { processState } from '@/session/processState';
import { event, inSequence, members } from '../event';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { promoProps, type Promo } from '../groups/postProps';
import { quizProps, type TrackedQuiz } from '../groups/quizProps';
import { category, fields, origin, user, type From } from '../parts';
import { marketingEvents } from './marketing';
import { itemCard, tasteVariant } from './todayCards';

const categoryOf = ({ categories, category }: ShownCard) =>
  (typeof categories === 'string' ? categories : categories?.[0]) ?? category ?? '';
const reasonOf = ({ reasonType, type }: ShownCard) => reasonType || type;

function paidAs({ sponsored, type }: ShownCard) {
  if (sponsored) return 'sponsored';
  return type === 'promoLinkCard' && 'promoLink';
}

/** Summarizes a card in one string, such as "sponsored_2_Books_pickRecs_Title". */
function summary(card: ShownCard) {
  const paid = paidAs(card);
  const about = `${categoryOf(card)}_${reasonOf(card) ?? ''}`;
  return paid ? `${paid}_${card.sponsoredRank ?? ''}_${about}_${card.title ?? ''}` : about;
}

interface Stack {
  /** The cards in the response. */
  data?: ShownCard[];
}

const stack = ({ data: cards = [] }: Stack) => ({
  'Categories Data': cards.map(categoryOf),
  'Sponsored Data': cards.map(paidAs),
  'Reason Data': cards.map(reasonOf),
  'Data Length': cards.length,
  Data: cards.map(({ type }) => type),
  'Days Old': processState.accountAge,
});

interface Swipe {
  cardType?: string;
  previousIndex: number;
  index: number;
}

/**
 * Returns the direction of a swipe. A jump of more than one position means that the stack wrapped around, so the
 * direction is reversed.
 */
function direction({ previousIndex, index }: Swipe) {
  const step = index - previousIndex;
  return step === 1 || step < -1 ? 'Left' : 'Right';
}

const filter = fields({ Filter: 'filter' });
const promo = (about: { promo?: Promo }) => promoProps(about.promo);
const concept = ({ promo }: { promo: Promo }) => ({ 'Concept Card Title': promo.cohort });

export const todayEvents = members({
  todayStackLoaded: event(
    'Today Stack Tab Loaded',
    origin,
    ({ tab }: { tab?: string | { title?: string } }) => ({ Tab: typeof tab === 'string' ? tab : tab?.title }),
    fields({ 'Is Active Tab': 'active' }),
    stack,
    /** `injectedData` contains the cards as displayed, including those that the app has inserted itself. */
    ({ injectedData = [] }: { injectedData?: { type?: string }[] }) => ({
      Injected: injectedData.map(({ type }) => type).filter((type) => type && type !== 'swipe'),
    }),
  ),
  todayStackPromoInsert: event('Today Stack Promo Sorted', origin, stack, ({ data = [] }: Stack) => {
    const combined = data.map(summary);
    return { 'Combined Array': combined, 'Combined By Position': { ...combined } };
  }),

  interactedWithContentFilter: event('Interacted with Content Filter', filter, origin),
  /** The user opened or closed a genre tab. */
  interactedWithGenreFilter: event(
    'Interacted with Genre Filter',
    filter,
    fields({ Action: 'action' }),
    origin,
    (about: { item?: TrackedItem | null } & From) => itemProps(about.item, about.origin),
  ),

  swipedTodayCard: event('Today Swipe', ...itemCard, fields({ Direction: 'swipeDirection' })),
  trackSwipe: event(
    'Today Swipe',
    (swipe: Swipe) => ({ 'Card Type': swipe.cardType, Direction: direction(swipe) }),
    category,
    origin,
    user,
  ),

  pressedCtaOnTodayCard: event('Tapped Today Card CTA', fields({ CTA: 'type' }), origin, user),
  pressedCtaOnTodayEndCard: event('Tapped Today End Card CTA', category, fields({ CTA: 'cta' })),
  tappedTodayPromoCTA: inSequence(
    event('Tapped Today Concept Card CTA', concept, origin, user),
    (about: { promo: Promo }) => marketingEvents._lpTrackTappedTodayPromoCTA(about.promo),
  ),
  /** The user pressed the sponsor's button on an item or a list. */
  tappedTodayPromoItemCTA: event(
    'Tapped Today Promo Item CTA',
    origin,
    user,
    promo,
    ({ item }: { item: Pick<TrackedItem, '_id' | 'title'> }) => ({ 'Item Title': item.title, 'Item Id': item._id }),
  ),
  tappedTodayPromoLinkCTA: inSequence(
    event('Tapped Today Promo Link CTA', origin, user, promo),
    (about: { promo: Promo }) => marketingEvents._lpTrackTappedTodayPromoLinkCTA(about.promo),
  ),
  quizSelectionScreenLoaded: (from: TrackingOrigin, quiz?: TrackedQuiz | null) =>
    event('Quiz Selection Screen Loaded', originProps(from), quiz ? quizProps(quiz) : {})(),
  visitedQuizResults: event('Quiz App Results', user, ({ quiz }: { quiz?: TrackedQuiz | null }) => quizProps(quiz)),
  trackTasteProfileTapEvent: event(
    ({ event }: { event: string }) => `Tapped ${event}`,
    ({ item }: { item: { variant?: string } }) => tasteVariant(item),
    fields({ Category: 'category' }),
    origin,
    user,
    ({ data }: { data?: object | null }) => data,
  ),
});
