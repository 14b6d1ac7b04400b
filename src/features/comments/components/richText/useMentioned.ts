import { useEffect, useState } from 'react';
import { UserService } from '@/api/UserService';
import type { User } from '@/core/types';

/**
 * Loads the users who are already mentioned, so that they can be mentioned again and aren't lost when the text is
 * edited.
 */
export function useMentioned(texts: ({ mentions?: unknown[] } | undefined)[]) {
  const [people, setPeople] = useState<User[]>([]);
  const ids = new Set(texts.flatMap((text) => text?.mentions ?? []));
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
