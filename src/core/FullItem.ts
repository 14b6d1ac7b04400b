import type { Comment, Item, User } from './types';

export type Maker = string | { name: string; imdbId?: string };

export interface CastCrew {
  actor?: { name: string; imdbId: string }[];
  director?: Maker[];
}

export interface Seller {
  name?: string;
  link?: string;
  image?: string;
  logo?: string;
}

export interface FullItem extends Item {
  homepage?: string;
  status?: string;
  // Movies and shows
  release_date?: string;
  first_air_date?: string;
  last_air_date?: string;
  runtime?: number;
  budget?: number;
  revenue?: number;
  number_of_seasons?: number;
  number_of_episodes?: number;
  vote_average?: number | string;
  credits?: { crew?: { job?: string; name: string }[] };
  imdbCastCrew?: CastCrew;
  // Books
  volumeInfo_authors?: string[];
  volumeInfo_categories?: string[];
  volumeInfo_publishedDate?: string;
  volumeInfo_pageCount?: number;
  volumeInfo_printedPageCount?: number;
  volumeInfo_publisher?: string;
  volumeInfo_industryIdentifiers?: { type?: string; identifier: string }[];
  volumeInfo_infoLink?: string;
  volumeInfo_averageRating?: number;
  ISBN?: string;
  whereToBuy?: Seller[];
  // Podcasts
  artistName?: string;
  contentAdvisoryRating?: string;
  trackCount?: number;
  trackPrice?: number;
  website?: string;
  trackViewUrl?: string;
  feedUrl?: string;
}

/** A rating by someone the user follows. */
export interface FeaturedRating {
  sourceUser?: User;
  rating?: number | null;
  /** The person's review. Null if they only rated the item. */
  comment?: Pick<Comment, '_id' | 'comment'> | null;
  actionDate?: string;
}
