import type { ClubRecord } from '../../data/types';
import { type Call, me } from '../../http/Call';
import { CODES, Problem } from '../../http/Problem';
import { clubView, enterClub, findClub } from '../../records/clubs';

/** Returns the requested group. Throws if it is hidden from the user. */
export const found = (call: Call) => findClub(call.visible, call.params.clubId ?? '');

/** Returns the response for the group's page, which closes if the error code is `notMember`. */
export const shownClub = (call: Call) => ({
  clubs: clubView(call.visible, findClub(call.visible, call.params.clubId ?? '', CODES.notMember)),
});

/** Returns the requested group. Throws if the user can't see its posts. */
export const entered = (call: Call) => enterClub(call.visible, call.params.clubId ?? '');

export const answer = (call: Call, club: ClubRecord) => ({ club: clubView(call.visible, club) });

export function owned(call: Call) {
  const club = found(call);
  if (club.owner !== me(call)._id) throw new Problem('Only its owner can change this group.');
  return club;
}
