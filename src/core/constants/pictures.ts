import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Colors } from '@/ui/theme/palettes';
import { createElement } from 'react';
import { Image } from 'react-native';

const categoryIcons: Record<string, keyof typeof ZephrinImages> = {
  'TV & Movies': 'categoryTVMovie',
  Movies: 'categoryMovies',
  Books: 'categoryBooks',
  Shows: 'categoryShows',
  Podcasts: 'categoryPodcasts',
  Places: 'categoryPlaces',
  Restaurants: 'categoryRestaurants',
};

/** The icon of a category as an element. */
export const LIST_IMAGE = (category?: string, size = 40) =>
  createElement(Image, {
    source: ZephrinImages[categoryIcons[category ?? ''] ?? 'categoryOther'],
    style: { width: size, height: size },
  });

/** Groups of age ratings to filter films and shows by. */
export const screenplayRatings = () => [
  { title: 'G', ratings: ['G', 'TV-G', 'TV-Y'], image: ZephrinImages.AgeRatingsGeneralButton },
  {
    title: 'PG',
    ratings: ['PG', 'TV-PG', 'TV-7'],
    image: ZephrinImages.AgeRatingsParentalGuidanceButton,
  },
  {
    title: 'PG-13, TV-14',
    ratings: ['PG-13', 'TV-14'],
    image: ZephrinImages.AgeRatingsParentsCautionedButton,
  },
  { title: 'R', ratings: ['R'], image: ZephrinImages.AgeRatingsRestrictedButton },
  { title: 'R, TV - MA', ratings: ['NC-17', 'TV-MA'], image: ZephrinImages.AgeRatingsMatureButton },
];

/** Covers for profiles that have none. */
export const coverImages = () => [
  ZephrinImages.CoverImagePlaceholder1,
  ZephrinImages.CoverImagePlaceholder2,
  ZephrinImages.CoverImagePlaceholder3,
  ZephrinImages.CoverImagePlaceholder4,
  ZephrinImages.CoverImagePlaceholder5,
  ZephrinImages.CoverImagePlaceholder6,
];

/** Logos of streaming services, by the service's name. */
export const streamingLogos = () => ({
  Netflix: ZephrinImages.NetflixOverlayLogo,
  'Prime Video': ZephrinImages.PrimeVideoOverlayLogo,
  Hulu: ZephrinImages.HuluOverlayLogo,
  'HBO/HBO Max': ZephrinImages.StreamingServicesMaxButton,
  Max: ZephrinImages.StreamingServicesMaxButton,
  'Disney+': ZephrinImages.DisneyPlusOverlayLogo,
});

/** Accents by the category's name on screen. */
export const interests = (): Readonly<Record<string, string>> => ({
  'TV & Movies': Colors.PERSIMMON,
  Books: '#FF4BB7',
  Podcasts: '#0090AE',
});
