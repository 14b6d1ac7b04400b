import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { Bands } from '../components/bands/Bands';

export interface CommunityTab {
  title: string;
  categories: string[];
}

/** The tabs of the Community page. */
export const CommunityTabsConfig: CommunityTab[] = [
  { title: 'TV & Movies', categories: ['Shows', 'Movies'] },
  { title: 'Books', categories: ['Books'] },
  { title: 'Podcasts', categories: ['Podcasts'] },
];

/** What the service calls a tab's category. */
export const serverCategory = ({ categories }: CommunityTab) =>
  isScreenplayCategory(categories) ? 'Screenplay' : (categories[0] ?? '');

/** The bands over a tab's posts. */
export const CommunityFeedConfig = {
  getDefaultFeedLayoutForCategoryTab: (tab: CommunityTab) =>
    [Bands.RECENT_ASKS_V2, Bands.EVENTS, Bands.MY_CLUBS, Bands.COMMUNITY_DISCUSSIONS].map((make) =>
      make(serverCategory(tab)),
    ),
};

/** The tab of that name, or of that category of the service. */
export const communityTabOf = (category?: string) => {
  const title = category?.toLowerCase().replace(/^screenplay$/, 'tv & movies');
  return CommunityTabsConfig.find((tab) => tab.title.toLowerCase() === title);
};
