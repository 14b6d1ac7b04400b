import type { Club, Item, List, Suggestion, User } from './types';

/** What a card of any kind may have. */
export interface CardFields {
  /** The lane that holds the card. */
  tab?: string;
  /** Why the card was dealt: the server's label, and the words, where "**" marks what stands out. */
  reasonType?: string;
  reasonText?: string;
  categories?: string[];
  /** Counts when there are no `categories`. */
  category?: string;
  _id?: string;
  id?: string;
  thirdPartyId?: string | number;
  title?: string;
  /** A paid card. */
  sponsored?: boolean;
  /** Order among the paid cards, from 1 up. */
  sponsoredRank?: number;
  sponsoredCta?: { href?: string; text?: string };
  /** Addresses of pictures to load while the card is in view, with commas between. */
  thirdPartyTrackingPixel?: string;
  trending?: { prioritize?: boolean; timing?: { startDate?: string; endDate?: string } };
  index?: number;
}

type Card<Kind extends string, Content = object> = CardFields & Content & { type: Kind };

export type ItemCard = Card<'item', Item & { _kvTrailerUrl?: string | null; commentId?: string }>;

/** A list by somebody. Without an `_id` it is only a bundle of items. */
export type ListCard = Card<
  'list' | 'spark' | 'livelist',
  Omit<Partial<List>, 'items'> & {
    items?: Item[];
    club?: Club | string | null;
    streamingService?: string;
    logo?: string;
    /** The user has taken the automatic list over. */
    realized?: boolean;
    tag?: string;
  }
>;

export type BundleCard = Card<'savesList' | 'discoverList', { items?: Item[] }>;

/** Titles like the one on the card before it, which is `data`. */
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
    commonRecs?: number;
  }
>;

export type PromoLinkCard = Card<
  'promoLinkCard',
  {
    description?: string;
    image?: string;
    /** "square". */
    imageType?: string;
    video?: string;
    _video?: string;
    cta?: string;
    link?: string;
    completeText?: string;
    /** The name under which a view is reported. */
    event?: string;
    archived?: boolean;
  }
>;

export type DiscussionCard = Omit<
  Card<'discussion', { text?: string; owner?: User; club?: Club | null; attachment?: Item | null }>,
  'categories'
> & { categories?: string[] | string };

/** Asks the user to do something: the `reasonType` says what. */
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
    /** The choices; some come as ids only. */
    items?: (Item | string)[];
    doppelgangers?: { _id: string; title?: string; description?: string; rightAnswers: number; image?: string }[];
    autoLikeItems?: boolean;
    tags?: string[];
    meta?: { averageSelected?: number; averageReleaseYear?: number; totalPeople?: number; views?: number };
  }
>;

/** Stands in a genre tab until its titles are there. */
type LoadingCard = Card<'loading'>;

/** A card that the Today tab can draw: switch on its `type`. */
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

/** A card as the service deals it. Not all kinds are drawn. */
export type TodayCard =
  | ShownCard
  | Card<'end', { unlockCategory?: string }>
  | Card<'tasteProfile', { variant?: string; interestProfile?: object }>;

/** Cards under a title. Cards without a type take the one of their feed. */
export interface TodayFeed {
  type?: string;
  title?: string;
  data?: TodayCard[];
}

/** One tab of the strip above the cards. */
export interface TodayTab {
  id: string;
  title: string;
  data: ShownCard[];
  /** For a genre tab, the lane after which it stands. */
  rootTab?: string;
  removable?: boolean;
  loading?: boolean;
}
