import type { Club, Item, List, Suggestion, User } from './types';

export interface CardFields {
  tab?: string;
  /** The server's code for the reason why the card is displayed. */
  reasonType?: string;
  /** Explains why the card is displayed. Text between two "**" is bold. */
  reasonText?: string;
  categories?: string[];
  /** Used if there are no `categories`. */
  category?: string;
  _id?: string;
  id?: string;
  thirdPartyId?: string | number;
  title?: string;
  sponsored?: boolean;
  /** Position among the ads, starting at 1. */
  sponsoredRank?: number;
  sponsoredCta?: { href?: string; text?: string };
  /** Comma-separated URLs of tracking pixels to load while the card is visible. */
  thirdPartyTrackingPixel?: string;
  trending?: { prioritize?: boolean; timing?: { startDate?: string; endDate?: string } };
  index?: number;
}

type Card<Kind extends string, Content = object> = CardFields & Content & { type: Kind };

export type ItemCard = Card<'item', Item & { _kvTrailerUrl?: string | null; commentId?: string }>;

export type ListCard = Card<
  'list' | 'spark' | 'livelist',
  Omit<Partial<List>, 'items'> & {
    items?: Item[];
    club?: Club | string | null;
    logo?: string;
    /** Whether the user has saved the suggested list as their own. */
    realized?: boolean;
    tag?: string;
  }
>;

export type BundleCard = Card<'savesList' | 'discoverList', { items?: Item[] }>;

/** Items similar to `data`, a card that the user has liked. Displayed right after that card. */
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
    open?: boolean;
    commonRecs?: number;
  }
>;

export type PromoLinkCard = Card<
  'promoLinkCard',
  {
    description?: string;
    image?: string;
    imageType?: string;
    video?: string;
    _video?: string;
    cta?: string;
    link?: string;
    completeText?: string;
    /** Name of the analytics event for viewing the card. */
    event?: string;
    archived?: boolean;
  }
>;

export type DiscussionCard = Omit<
  Card<'discussion', { text?: string; owner?: User; club?: Club | null; attachment?: Item | null }>,
  'categories'
> & { categories?: string[] | string };

/**
 * Invites the user to do something in the app, such as adding friends to a group. For cards of the type "product",
 * `reasonType` determines what the card suggests.
 */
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
    /** The titles that the user can choose from. The server may send only the ids of some. */
    items?: (Item | string)[];
    doppelgangers?: { _id: string; title?: string; description?: string; rightAnswers: number; image?: string }[];
    autoLikeItems?: boolean;
    tags?: string[];
    meta?: { averageSelected?: number; averageReleaseYear?: number; totalPeople?: number; views?: number };
  }
>;

/** Placeholder in a genre tab while its items load. */
type LoadingCard = Card<'loading'>;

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

/** All cards that a response may contain. The Today tab displays only those in `ShownCard`. */
export type TodayCard =
  | ShownCard
  | Card<'end', { unlockCategory?: string }>
  | Card<'tasteProfile', { variant?: string; interestProfile?: object }>;

/** `type` applies to the cards in `data` that have no type of their own. */
export interface TodayFeed {
  type?: string;
  title?: string;
  data?: TodayCard[];
}

export interface TodayTab {
  id: string;
  title: string;
  data: ShownCard[];
  /** Only for genre tabs: the id of the tab from which the user opened the genre. The genre is displayed next to it. */
  rootTab?: string;
  removable?: boolean;
  loading?: boolean;
}
