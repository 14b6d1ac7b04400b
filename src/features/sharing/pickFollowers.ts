import type { User } from '@/core/types';
import { push } from '@/nav/navigationRef';

interface Choice {
  users: User[];
  /** On the button of somebody who is not chosen yet, and of somebody who is. */
  selectText: string;
  selectedText: string;
}

/**
 * Lets the user choose among followers. The picker tells its whole choice each time that it is left, also for a look at
 * a profile: each follower counts once.
 */
export function pickFollowers(choice: Choice, onChosen: (ids: string[]) => void) {
  const told = new Set<string>();
  push('AddPeople', {
    headerTitle: 'Send to a follower',
    searchPlaceholder: 'Search for a follower',
    ...choice,
    onSelected(people) {
      const fresh = people.map(({ _id }) => _id).filter((id) => !told.has(id));
      fresh.forEach((id) => told.add(id));
      if (fresh.length) onChosen(fresh);
    },
  });
}
