import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { Bands } from '../components/bands/Bands';

export interface CommunityTab {
  title: string;
  categories: string[];
}

export const CommunityTabsConfig: CommunityTab[] = [
  { title: 'TV & Movies', categories: ['Shows', 'Movies'] },
  { title: 'Books', categories: ['Books'] },
  { title: 'Podcasts', categories: ['Podcasts'] },
];

/** Returns the server's name for a tab's category. */
export const serverCategory = ({ categories }: CommunityTab) =>
  isScreenplayCategory(categories) ? 'Screenplay' : (categories[0] ?? '');

export const CommunityFeedConfig = {
  getDefaultFeedLayoutForCategoryTab: (tab: CommunityTab) =>
    [Bands.RECENT_ASKS_V2, Bands.EVENTS, Bands.MY_CLUBS, Bands.COMMUNITY_DISCUSSIONS].map((make) =>
      make(serverCategory(tab)),
    ),
};

/** Finds a tab by its title or by the server's category. */
export const communityTabOf = (category?: string) => {
  const title = category?.toLowerCase().replace(/^screenplay$/, 'tv & movies');
  return CommunityTabsConfig.find((tab) => tab.title.toLowerCase() === title);
};
