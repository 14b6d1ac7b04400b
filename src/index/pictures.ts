export { interests } from '@/ui/theme/interests';
import { createElement } from 'react';
import { Image } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';

const categoryIcons: Record<string, keyof typeof ZephrinImages> = {
  'TV & Movies': 'categoryTVMovie',
  Movies: 'categoryMovies',
  Books: 'categoryBooks',
  Shows: 'categoryShows',
  Podcasts: 'categoryPodcasts',
  Places: 'categoryPlaces',
  Restaurants: 'categoryRestaurants',
};

/** Renders the icon of a category. */
export const LIST_IMAGE = (category?: string, size = 40) =>
  createElement(Image, {
    source: ZephrinImages[categoryIcons[category ?? ''] ?? 'categoryOther'],
    style: { width: size, height: size },
  });

export const coverImages = () => [
  ZephrinImages.CoverImagePlaceholder1,
  ZephrinImages.CoverImagePlaceholder2,
  ZephrinImages.CoverImagePlaceholder3,
  ZephrinImages.CoverImagePlaceholder4,
  ZephrinImages.CoverImagePlaceholder5,
  ZephrinImages.CoverImagePlaceholder6,
];

export { streamingLogos } from '@/ui/art/streamingLogos';
