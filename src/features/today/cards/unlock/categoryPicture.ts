import type { ImageSourcePropType } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';

const PICTURES = {
  Movies: 'TodayUnlockShowsNew',
  Shows: 'TodayUnlockShowsNew',
  Books: 'TodayUnlockBooksNew',
  Podcasts: 'TodayUnlockPodcastsNew',
} as const;

export function categoryPicture(category = ''): ImageSourcePropType | undefined {
  const name = (PICTURES as Partial<Record<string, (typeof PICTURES)[keyof typeof PICTURES]>>)[category];
  return name && ZephrinImages[name];
}
