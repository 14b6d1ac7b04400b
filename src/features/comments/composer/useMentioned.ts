import { useEffect, useState } from 'react';
import { UserService } from '@/api/UserService';
import type { Comment, User } from '@/core/types';

/** The people whom some comments name: a text may name them again, and an edit must not lose them. */
export function useMentioned(comments: (Comment | undefined)[]) {
  const [people, setPeople] = useState<User[]>([]);
  const ids = new Set(comments.flatMap((comment) => comment?.mentions ?? []));
  const wanted = Array.from(ids).join(',');
  useEffect(() => {
    if (!wanted) return undefined;
    let isOpen = true;
    UserService.getMultipleUsers(wanted, (error, users) => {
      if (isOpen && !error && users) setPeople(users);
    });
    return () => void (isOpen = false);
  }, [wanted]);
  return people;
}
