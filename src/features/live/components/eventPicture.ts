import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import type { ClubEvent } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';

/** Returns the event's own picture, or the default one for the group's category. */
export function eventPicture(
  { cardType, eventImageUrl }: Pick<ClubEvent, 'cardType' | 'eventImageUrl'>,
  category = '',
) {
  if (cardType !== 'default') return { uri: eventImageUrl };
  if (isScreenplayCategory(category)) return ZephrinImages.ClubPreviewMovies;
  return { Books: ZephrinImages.ClubPreviewBooks, Podcasts: ZephrinImages.ClubPreviewPodcasts }[category];
}
