import type { ComponentType } from 'react';
import type { CastMember } from '@/api/items/itemLookups';
import type { FullItem } from '@/core/FullItem';
import { BooksDetailsSection, BooksHeaderSection } from './books';
import { MoviesDetailsSection, MoviesHeaderSection } from './movies';
import { PodcastsWhereToWatchSection } from './PodcastLinks';
import { PodcastsDetailsSection, PodcastsHeaderSection } from './podcasts';
import { ShowsDetailsSection, ShowsHeaderSection } from './shows';
import { MiscDetailsSection, MiscHeaderSection } from './webLinks';
import { MoviesShowsWhereToWatchSection } from './WhereToWatch';

export interface HeaderProps {
  data: FullItem;
  tintColor: string;
  /** It stands beside a card, where there is little room. */
  isBeside?: boolean;
}

export interface DetailsProps {
  data: FullItem;
  /** The facts, not the description. */
  showMoreDetails: boolean;
  cast?: CastMember[];
}

/** How a page is drawn for a kind of title. */
interface Kind {
  Header: ComponentType<HeaderProps>;
  Details: ComponentType<DetailsProps>;
  WhereToWatch?: ComponentType<{ data: FullItem; category: string }>;
  /** Its title stands under its picture, not beside it. */
  isCentred?: boolean;
  /** Other sites rate it. */
  hasRatings?: boolean;
}

const KINDS: Record<string, Kind> = {
  Movies: {
    Header: MoviesHeaderSection,
    Details: MoviesDetailsSection,
    WhereToWatch: MoviesShowsWhereToWatchSection,
    hasRatings: true,
  },
  Shows: {
    Header: ShowsHeaderSection,
    Details: ShowsDetailsSection,
    WhereToWatch: MoviesShowsWhereToWatchSection,
    hasRatings: true,
  },
  Books: { Header: BooksHeaderSection, Details: BooksDetailsSection, hasRatings: true },
  Podcasts: {
    Header: PodcastsHeaderSection,
    Details: PodcastsDetailsSection,
    WhereToWatch: PodcastsWhereToWatchSection,
  },
};
const WEB_LINK: Kind = { Header: MiscHeaderSection, Details: MiscDetailsSection, isCentred: true };

/** Whatever has no kind of its own is drawn as a saved web link. */
export const kindOf = (category: string) => (Object.hasOwn(KINDS, category) ? KINDS[category]! : WEB_LINK);
