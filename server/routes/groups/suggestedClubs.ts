import { belongs } from '../../catalog/categories';
import type { ClubRecord } from '../../data/types';
import { type Call, me } from '../../http/Call';
import { wantsOnPage } from '../../records/preferences';
import { isMember } from '../../records/visible';
import { chosenGenres } from '../../today/taste';
import { isTagged } from '../tags';

/**
 * Returns the public groups that the user could join. Groups about genres that the user chose come first, and groups
 * that the user has left come last.
 */
export function suggestedClubs(call: Call, category = ''): ClubRecord[] {
  const user = me(call);
  const subcategories = chosenGenres(user, category);
  const rankOf = ({ left, hashtags }: ClubRecord) => {
    if (left.includes(user._id)) return 2;
    return hashtags.some((tag) => isTagged({ subcategories }, tag)) ? 0 : 1;
  };
  return call.visible.clubs
    .where(
      (club) =>
        !club.isPrivate &&
        !club.archived &&
        !isMember(club, user._id) &&
        belongs([club.category], category) &&
        wantsOnPage(call.visible, user, club),
    )
    .sort((one, other) => rankOf(one) - rankOf(other));
}
