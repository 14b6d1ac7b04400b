import type { Club, Item, List, Suggestion, User } from './types';

export interface CardFields {
  /** The lane that contains the card. */
  tab?: string;
  /**
   * The server's key for the reason why the card is displayed. `reasonText` is its text, with "**" around bold words.
   */
  reasonType?: string;
  reasonText?: string;
  categories?: string[];
  /** Used if there are no `categories`. */
  category?: string;
  _id?: string;
  id?: string;
  thirdPartyId?: string | number;
  title?: string;
  /** Whether it is an ad. */
  sponsored?: boolean;
  /** Position among the ads, from 1. */
  sponsoredRank?: number;
  sponsoredCta?: { href?: string; text?: string };
  /** Comma-separated URLs of tracking pixels to load while the card is visible. */
  thirdPartyTrackingPixel?: string;
  trending?: { prioritize?: boolean; timing?: { startDate?: string; endDate?: string } };
  index?: number;
}

type Card<Kind extends string, Content = object> = CardFields & Content & { type: Kind };

export type ItemCard = Card<'item', Item & { _kvTrailerUrl?: string | null; commentId?: string }>;

/** A user's list. Without an `_id` it is just a bundle of items. */
export type ListCard = Card<
  'list' | 'spark' | 'livelist',
  Omit<Partial<List>, 'items'> & {
    items?: Item[];
    club?: Club | string | null;
    logo?: string;
    /** Whether the user has turned this suggested list into their own. */
    realized?: boolean;
    tag?: string;
  }
>;

export type BundleCard = Card<'savesList' | 'discoverList', { items?: Item[] }>;

/** Items that are similar to `data`, the previous card. */
type SimilarItemsCard = Card<'dynamicCard', { items?: Item[]; data?: ShownCard }>;

export type AskCard = Card<
  'ask',
  {
    askId?: string;
    askText?: string;
    owner?: User;
    suggestions?: Suggestion[];
    club?: Club | null;
    createDate?: string;
    /** False if its owner has closed it. */
    open?: boolean;
    commonRecs?: number;
  }
>;

export type PromoLinkCard = Card<
  'promoLinkCard',
  {
    description?: string;
    image?: string;
    /** For example "square". */
    imageType?: string;
    video?: string;
    _video?: string;
    cta?: string;
    link?: string;
    completeText?: string;
    /** Name of the analytics event for a view of the card. */
    event?: string;
    archived?: boolean;
  }
>;

export type DiscussionCard = Omit<
  Card<'discussion', { text?: string; owner?: User; club?: Club | null; attachment?: Item | null }>,
  'categories'
> & { categories?: string[] | string };

/** A card that asks the user to do something, depending on `reasonType`. */
export type ProductCard = Card<
  'product' | 'unlockCat' | 'setStreamingServices',
  {
    description?: string;
    image?: string;
    cta?: string;
    secondaryCta?: string;
    isLight?: boolean;
    tag?: string;
    introHeadline?: string;
    introBody?: string;
    user?: User;
    commonInterest?: boolean;
    variant?: string;
  }
>;

export type QuizCard = Card<
  'quiz',
  {
    description?: string;
    /** The options. Some are only ids. */
    items?: (Item | string)[];
    doppelgangers?: { _id: string; title?: string; description?: string; rightAnswers: number; image?: string }[];
    autoLikeItems?: boolean;
    tags?: string[];
    meta?: { averageSelected?: number; averageReleaseYear?: number; totalPeople?: number; views?: number };
  }
>;

/** Placeholder in a genre tab while its items load. */
type LoadingCard = Card<'loading'>;

/** All cards that the Today tab can display, distinguished by `type`. */
export type ShownCard =
  | ItemCard
  | ListCard
  | BundleCard
  | SimilarItemsCard
  | AskCard
  | PromoLinkCard
  | DiscussionCard
  | ProductCard
  | QuizCard
  | LoadingCard;

/** All cards that the server sends. Some of them aren't displayed. */
export type TodayCard =
  | ShownCard
  | Card<'end', { unlockCategory?: string }>
  | Card<'tasteProfile', { variant?: string; interestProfile?: object }>;

/** Cards with a title. Cards without a type have the feed's type. */
export interface TodayFeed {
  type?: string;
  title?: string;
  data?: TodayCard[];
}

/** A tab above the cards. */
export interface TodayTab {
  id: string;
  title: string;
  data: ShownCard[];
  /** For a genre tab: the lane after which it is placed. */
  rootTab?: string;
  removable?: boolean;
  loading?: boolean;
}
