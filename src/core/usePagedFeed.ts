import { reaction } from 'mobx';
import { useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { PagedFeed, type FeedOptions } from './PagedFeed';

/**
 * Manages a paged list for a component. Loads on mount, and starts over when `subject` changes, for example to another
 * category or search text. Render the list with `PagedList`. `change` edits its rows.
 */
export function usePagedFeed<Row, Cursor = string>(options: FeedOptions<Row, Cursor>, subject?: string) {
  const [{ newest, feed }] = useState(() => {
    const newest = { options };
    const feed = new PagedFeed<Row, Cursor>({
      load: (cursor, done) => newest.options.load(cursor, done),
      keyOf: (row) => newest.options.keyOf(row),
      get recent() {
        return newest.options.recent;
      },
    });
    return { newest, feed };
  });
  useLayoutEffect(() => void (newest.options = options));
  const [subscribe] = useState(() => (draw: () => void) => reaction(() => feed.state, draw));
  const state = useSyncExternalStore(subscribe, () => feed.state);

  // A layout effect, because the component would otherwise show an empty list for a moment.
  useLayoutEffect(() => {
    feed.reset();
    feed.refresh();
    return feed.stop;
  }, [feed, subject]);

  const { keyOf, refresh, reload, renew, more, retry, change } = feed;
  return { ...state, keyOf, refresh, reload, renew, more, retry, change };
}
