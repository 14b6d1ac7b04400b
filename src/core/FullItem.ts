import type { Comment, Item, User } from './types';

/** A person behind a title; a plain name where the film database doesn't know them. */
export type Maker = string | { name: string; imdbId?: string };

/** The people behind a film or show whom the film database knows. */
export interface CastCrew {
  actor?: { name: string; imdbId: string }[];
  director?: Maker[];
}

/** Where a book is sold. */
export interface Seller {
  name?: string;
  link?: string;
  image?: string;
  logo?: string;
}

/** All that the catalogue knows of a title. Which of the facts there are depends on its category. */
export interface FullItem extends Item {
  homepage?: string;
  status?: string;
  // films and shows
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
  // books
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
  // podcasts
  artistName?: string;
  contentAdvisoryRating?: string;
  trackCount?: number;
  trackPrice?: number;
  website?: string;
  trackViewUrl?: string;
  feedUrl?: string;
}

/** What somebody whom the user follows thinks of a title. */
export interface FeaturedRating {
  sourceUser?: User;
  rating?: number | null;
  /** Their review; some only rate. */
  comment?: Pick<Comment, '_id' | 'comment'> | null;
  actionDate?: string;
}
