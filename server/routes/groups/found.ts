import type { ClubRecord } from '../../data/types';
import { type Call, me } from '../../http/Call';
import { CODES, Problem } from '../../http/Problem';
import { clubView, enterClub, findClub } from '../../records/clubs';

/** The group that a request names, as its user may see it. */
export const found = (call: Call) => findClub(call.visible, call.params.clubId ?? '');

/** The same for the group's page, which closes when there is none. */
export const shownClub = (call: Call) => ({
  clubs: clubView(call.visible, findClub(call.visible, call.params.clubId ?? '', CODES.notMember)),
});

/** Refuses a private group to all but its members. */
export const entered = (call: Call) => enterClub(call.visible, call.params.clubId ?? '');

export const answer = (call: Call, club: ClubRecord) => ({ club: clubView(call.visible, club) });

/** Refuses everybody but the group's owner. */
export function owned(call: Call) {
  const club = found(call);
  if (club.owner !== me(call)._id) throw new Problem('Only its owner can change this group.');
  return club;
}
