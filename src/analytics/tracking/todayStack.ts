import { track } from '@/core/analytics';
import type { ShownCard } from '@/core/cardTypes';
import { running } from '@/session/process';
import { categoryValue } from '../groups/categoryValue';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { ownProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

interface Filter {
  filter?: string;
  origin?: TrackingOrigin;
}

const categoryOf = ({ categories, category }: ShownCard) =>
  (typeof categories === 'string' ? categories : categories?.[0]) ?? category ?? '';
const reasonOf = ({ reasonType, type }: ShownCard) => reasonType || type;

function paidAs({ sponsored, type }: ShownCard) {
  if (sponsored) return 'sponsored';
  return type === 'promoLinkCard' && 'promoLink';
}

/** A card in one text: what it is paid as and its rank, category, reason, and the title of a paid one. */
function summary(card: ShownCard) {
  const paid = paidAs(card);
  const about = `${categoryOf(card)}_${reasonOf(card)}`;
  return paid ? `${paid}_${card.sponsoredRank ?? ''}_${about}_${card.title ?? ''}` : about;
}

const stackProps = (cards: ShownCard[]) => ({
  'Categories Data': cards.map(categoryOf),
  'Sponsored Data': cards.map(paidAs),
  'Reason Data': cards.map(reasonOf),
  'Data Length': cards.length,
  Data: cards.map(({ type }) => type),
  'Days Old': running.accountAge,
});

/** The day's cards as a whole, and the tabs above them. */
export const todayStack = neverThrowing({
  /** `data` is what the server sent, `injectedData` what became of it. */
  todayStackLoaded(stack: {
    active: string[];
    tab: { title: string };
    data: ShownCard[];
    injectedData: ShownCard[];
    origin: TrackingOrigin;
  }) {
    track('Today Stack Tab Loaded', {
      ...originProps(stack.origin),
      Tab: stack.tab.title,
      'Is Active Tab': stack.active,
      ...stackProps(stack.data),
      Injected: stack.injectedData.map(({ type }) => type),
    });
  },

  /** A category opened, since the user has recommended enough. */
  todayUnlocked: ({ category, mechanism }: { category: string; mechanism: string }) =>
    track('Today Unlocked', { Category: categoryValue(category), ...ownProps(), Mechanism: mechanism }),

  todayStackPromoInsert({ data, origin }: { data: ShownCard[]; origin: TrackingOrigin }) {
    const combined = data.map(summary);
    track('Today Stack Promo Sorted', {
      ...originProps(origin),
      ...stackProps(data),
      'Combined Array': combined,
      'Combined By Position': { ...combined },
    });
  },

  interactedWithContentFilter({ filter, origin }: Filter) {
    track('Interacted with Content Filter', { Filter: filter, ...originProps(origin) });
  },

  /** A genre's tab was opened or closed. */
  interactedWithGenreFilter({ filter, action, origin, item }: Filter & { action: string; item?: TrackedItem }) {
    track('Interacted with Genre Filter', {
      Filter: filter,
      Action: action,
      ...originProps(origin),
      ...itemProps(item, origin),
    });
  },
});
