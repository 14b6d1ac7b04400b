import { useEffect, useState } from 'react';
import { FeedService } from '@/api/FeedService';
import { useNewestOnly } from '@/core/newestOnly';
import { useStable } from '@/core/useStable';

/** Returns a user's post count and a function that refetches it. The count is undefined until the first response. */
export function usePostCount(userId?: string) {
  const [count, setCount] = useState<number>();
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
