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
  /** Whether the text is next to the picture, as in the tray, and has less room. */
  isBeside?: boolean;
}

export interface DetailsProps {
  data: FullItem;
  /** Shows the facts instead of the description. */
  showMoreDetails: boolean;
  cast?: CastMember[];
}

interface Kind {
  Header: ComponentType<HeaderProps>;
  Details: ComponentType<DetailsProps>;
  WhereToWatch?: ComponentType<{ data: FullItem; category: string }>;
  /** Puts the title below the picture instead of next to it. */
  isCentered?: boolean;
  /** Whether other sites rate titles of this kind. */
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
const WEB_LINK: Kind = { Header: MiscHeaderSection, Details: MiscDetailsSection, isCentered: true };

/**
 * Returns the components for a category's page. Categories without their own, such as places, look like saved web
 * links.
 */
export const kindOf = (category: string) => (Object.hasOwn(KINDS, category) ? KINDS[category]! : WEB_LINK);
