import { idFor } from '../data/ids';
import type { SharePictureRecord } from '../data/types';
import type { World } from '../data/World';
import { hasReview, ownRecord } from './items';
import type { VisibleWorld } from './visible';

interface Share {
  userId: string;
  category: string;
  thirdPartyId: string;
}

export function reviewBy(
  world: Parameters<typeof ownRecord>[0],
  userId: string,
  category: string,
  thirdPartyId: string,
) {
  const own = ownRecord(world, userId, category, thirdPartyId);
  return own && hasReview(own) ? own.latestInsight : null;
}

const keyOf = ({ userId, category, thirdPartyId }: Share, hasWords: boolean) =>
  idFor('share picture', userId, category.toLowerCase(), thirdPartyId, String(hasWords));

export const storeSharePicture = (world: World, share: Share, picture: Omit<SharePictureRecord, '_id'>) =>
  world.sharePictures.add({ _id: keyOf(share, !!picture.review), ...picture });

/** Returns the picture with the user's review, unless the review was deleted or replaced. */
export function reviewPicture(world: VisibleWorld, share: Share) {
  const kept = world.sharePictures.get(keyOf(share, true));
  const review = reviewBy(world, share.userId, share.category, share.thirdPartyId);
  return kept && review?._id === kept.review ? kept.image : undefined;
}
