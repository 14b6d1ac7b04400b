import { idFor } from '../data/ids';
import type { ClubRecord } from '../data/types';
import type { World } from '../data/World';
import { ownRecord } from './items';
import { hasReview } from './itemState';
import { isMember, type VisibleWorld } from './visible';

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

/** Returns an id that changes when the user edits their review or rating, which makes the stored picture outdated. */
function versionOf(world: Parameters<typeof ownRecord>[0], { userId, category, thirdPartyId }: Share) {
  const review = reviewBy(world, userId, category, thirdPartyId);
  const rating = ownRecord(world, userId, category, thirdPartyId)?.rating ?? 0;
  return review ? idFor(review._id, review.comment, rating) : undefined;
}

const keyOf = ({ userId, category, thirdPartyId }: Share, hasWords: boolean) =>
  idFor('share picture', userId, category.toLowerCase(), thirdPartyId, String(hasWords));

export const storeSharePicture = (world: World, share: Share, image: string, withReview: boolean) =>
  world.sharePictures.add({
    _id: keyOf(share, withReview),
    image,
    review: withReview ? versionOf(world, share) : undefined,
  });

/** Returns the picture with the user's review, unless the review or rating has changed since the picture was made. */
export function reviewPicture(world: VisibleWorld, share: Share) {
  const kept = world.sharePictures.get(keyOf(share, true));
  return kept?.review && kept.review === versionOf(world, share) ? kept.image : undefined;
}

/** Returns the group's picture. Returns undefined if the member who made it has left, because it shows their face. */
export function groupPicture({ pictures }: World, club: ClubRecord) {
  const maker = pictures.get(club.shareImageUrl ?? '')?.owner;
  return isMember(club, maker) ? club.shareImageUrl : undefined;
}
