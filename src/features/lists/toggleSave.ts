import { listEvents } from '@/analytics/events/lists';
import { nameOf } from '@/core/nameOf';
import type { List } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { overlays } from '@/nav/overlays';
import { session } from '@/session/session';

/** Saves a list or takes the save back. Gives the server's record, or null once the user knows that it went wrong. */
export async function toggleSave(list: List, saved: boolean, origin: string) {
  const { listStore } = globalRootStore;
  const sameSession = session.watch();
  if (saved) listEvents.followedList({ list, origin });
  const reply = await (saved ? listStore.followList(list) : listStore.unfollowList(list));
  if (reply || !sameSession()) return reply;
  const what = saved ? 'saving' : 'removing';
  overlays.simpleAlert('Oops!', `There was an error ${what} ${nameOf(list, 'this list')}. Please try again.`);
  return null;
}
