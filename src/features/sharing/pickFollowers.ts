import { messageOf } from '@/core/messageOf';
import type { Done, User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';

interface Choice {
  users: User[];
  /** Button label for a user who isn't selected. `selectedText` is the label for a selected user. */
  selectText: string;
  selectedText: string;
}

/**
 * Opens a picker for followers. When it has closed, calls `send` with the selected ids, and offers to retry if that
 * fails.
 */
export function pickFollowers(choice: Choice, send: (ids: string[], done: Done) => void) {
  let chosen: string[] = [];
  const submit = session.unlessEnded(() => {
    if (!chosen.length) return;
    send(chosen, (error) => {
      if (!error) return;
      dialogs.alert('Oops', messageOf(error, 'This could not be sent. Please try again.'), [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Try again', onPress: submit },
      ]);
    });
  });
  push('AddPeople', {
    headerTitle: 'Send to a follower',
    searchPlaceholder: 'Search for a follower',
    ...choice,
    onSelected: (people) => void (chosen = people.map(({ _id }) => _id)),
    onClosed: submit,
  });
}
