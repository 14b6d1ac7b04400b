/*
 * Reports joining and leaving a group. `report` takes the event name first and returns the method,
 * so both events carry the same properties, and a change to them there reaches both.
 */
import { track } from '@/core/analytics';
import type { Club } from '@/core/types';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { ownProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

const report =
  (event: string) =>
  ({ club, origin }: { club: Club; origin?: TrackingOrigin }) =>
    track(event, {
      ...ownProps(),
      'Group Id': club._id,
      'Group Title': club.name,
      'Is Private': !!club.isPrivate,
      ...originProps(origin),
    });

/** The user comes into a group, or goes. */
export const memberships = neverThrowing({
  joinedClub: report('Joined a Group'),
  leftClub: report('Left a Group'),
});
