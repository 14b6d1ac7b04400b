import type { ComponentType } from 'react';
import type { CastMember } from '@/api/items/itemLookups';
import type { FullItem } from '../FullItem';
import { BooksDetailsSection, BooksHeaderSection } from './books';
import { MoviesDetailsSection, MoviesHeaderSection } from './movies';
import { PodcastsDetailsSection, PodcastsHeaderSection } from './podcasts';
import { ShowsDetailsSection, ShowsHeaderSection } from './shows';
import { MiscDetailsSection, MiscHeaderSection } from './webLinks';

export interface HeaderProps {
  data: FullItem;
  tintColor: string;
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
}

const KINDS: Record<string, Kind> = {
  Movies: { Header: MoviesHeaderSection, Details: MoviesDetailsSection },
  Shows: { Header: ShowsHeaderSection, Details: ShowsDetailsSection },
  Books: { Header: BooksHeaderSection, Details: BooksDetailsSection },
  Podcasts: { Header: PodcastsHeaderSection, Details: PodcastsDetailsSection },
};
const WEB_LINK: Kind = { Header: MiscHeaderSection, Details: MiscDetailsSection };

/** Whatever has no kind of its own is drawn as a saved web link. */
export const kindOf = (category: string) => (Object.hasOwn(KINDS, category) ? KINDS[category]! : WEB_LINK);
