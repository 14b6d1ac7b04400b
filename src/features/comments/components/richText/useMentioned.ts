import { useEffect, useState } from 'react';
import { UserService } from '@/api/UserService';
import type { User } from '@/core/types';

/**
 * Loads the users mentioned in existing texts, so that they can be mentioned again and an edited text keeps its
 * mentions.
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
