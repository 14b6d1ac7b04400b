import { ZephrinImages } from '@/ui/art/ZephrinImages';

/** Categories of the daily cards, with texts for when they are locked or empty. */
export const TodayCategoryTabsConfig = [
  {
    title: 'TV & Movies',
    apiCategory: 'Screenplay',
    categories: ['Shows', 'Movies'],
    subcategories: [],
    emptyImage: ZephrinImages.DiscoverEmptyTvMovies,
    emptyTitle: 'Discover new shows and movies',
    unlockedButEmptyTitle: 'Keep recommending TV & Movies!',
    emptyText: 'Pick a few of your favorites and we’ll show you what to watch next.',
    unlockedButEmptyText: 'We need to learn more about your taste in tv & movies so we can curate your next favorite!',
    dailyPicksEnabled: false,
    dailyPicksHeader: 'TV & movies',
  },
  {
    title: 'Books',
    apiCategory: 'Books',
    categories: ['Books'],
    subcategories: [],
    emptyImage: ZephrinImages.DiscoverEmptyBooks,
    emptyTitle: 'Uncover your next read',
    unlockedButEmptyTitle: 'Keep recommending Books!',
    emptyText: 'Tell us a few of your favorite books and we’ll show you what to read next.',
    unlockedButEmptyText: 'We need to learn more about your taste in books so we can curate your next favorite!',
    dailyPicksEnabled: false,
    dailyPicksHeader: 'books',
  },
  {
    title: 'Podcasts',
    apiCategory: 'Podcasts',
    categories: ['Podcasts'],
    subcategories: [],
    emptyImage: ZephrinImages.DiscoverEmptyPodcasts,
    emptyTitle: 'Discover new podcasts',
    unlockedButEmptyTitle: 'Keep recommending Podcasts!',
    emptyText: "Pick out your favorite podcasts and we'll craft some recommendations based on your tastes!",
    unlockedButEmptyText: 'We need to learn more about your taste in podcasts so we can curate your next favorite!',
    dailyPicksEnabled: false,
    dailyPicksHeader: 'podcasts',
  },
] as const;
