import { useEffect, useState } from 'react';
import { FeedService } from '@/api/FeedService';
import { useNewestOnly } from '@/core/newestOnly';
import { useStable } from '@/core/useStable';

/** How much somebody has posted, and the way to count again. */
export function usePostCount(userId?: string) {
  const [count, setCount] = useState(0);
  const newest = useNewestOnly();
  const read = useStable(() => {
    if (userId)
      FeedService.getPostsCount(
        userId,
        newest((error, found) => void (!error && setCount(found ?? 0))),
      );
  });
  useEffect(read, [read, userId]);
  return [count, read] as const;
}
