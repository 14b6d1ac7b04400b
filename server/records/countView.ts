import type { AskRecord, ListRecord } from '../data/types';
import { safely } from '../safely';

/** Counts a view in a transaction of its own, so that a list or ask can be read even when nothing can be saved. */
export const countView = (post: ListRecord | AskRecord) =>
  setImmediate(
    safely('view', () => {
      post.views = Number(post.views ?? 0) + 1;
    }),
  );
