import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import type { ClubEvent } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';

export function eventPicture(
  { cardType, eventImageUrl }: Pick<ClubEvent, 'cardType' | 'eventImageUrl'>,
  category = '',
) {
  if (cardType !== 'default') return { uri: eventImageUrl };
  if (isScreenplayCategory(category)) return ZephrinImages.ClubPreviewMovies;
  return { Books: ZephrinImages.ClubPreviewBooks, Podcasts: ZephrinImages.ClubPreviewPodcasts }[category];
}
