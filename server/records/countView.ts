import type { AskRecord, ListRecord, UserRecord } from '../data/types';
import { safely } from '../safely';

/** Within this time, loading a post again doesn't count as another view, because the app reloads open pages. */
const SAME_VIEW_MS = 30 * 60_000;

/** When each user last loaded each post. */
const seen = new WeakMap<UserRecord, Map<string, number>>();

function isSameView(viewer: UserRecord, postId: string) {
  const now = Date.now();
  const times = new Map([...(seen.get(viewer) ?? [])].filter(([, time]) => time > now - SAME_VIEW_MS));
  const isSame = times.has(postId);
  seen.set(viewer, times.set(postId, now));
  return isSame;
}

/** Counts a view of a list or ask, in a separate transaction, so that the post opens even if the disk is full. */
export function countView(post: ListRecord | AskRecord, viewer: UserRecord) {
  if (post.owner === viewer._id || isSameView(viewer, post._id)) return;
  const count = () => {
    post.views = Number(post.views ?? 0) + 1;
  };
  setImmediate(safely('view', count));
}
