import type { User } from '@/core/types';

const PICTURES = {
  'TV & Movies': ['NotificationArtScreenplay', 'NotificationArtScreenplayDark'],
  Books: ['NotificationArtBooks', 'NotificationArtBooksDark'],
  Podcasts: ['NotificationArtPodcasts', 'NotificationArtPodcastsDark'],
  Restaurants: ['NotificationArtRestaurants', 'NotificationArtRestaurants'],
} as const;

/** The user's first interest, in this order. */
export function categoryOf({ interestProfile = {} }: Pick<User, 'interestProfile'>): keyof typeof PICTURES {
  if (interestProfile.Shows || interestProfile.Movies) return 'TV & Movies';
  return (['Books', 'Podcasts', 'Restaurants'] as const).find((name) => interestProfile[name]) ?? 'TV & Movies';
}

/** The name of the picture that asks somebody with these interests to allow notifications. */
export const categoryArt = (user: Pick<User, 'interestProfile'>, themeName: string) =>
  PICTURES[categoryOf(user)][themeName === 'light' ? 0 : 1];
