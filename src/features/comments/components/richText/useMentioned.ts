import { useEffect, useState } from 'react';
import { UserService } from '@/api/UserService';
import type { User } from '@/core/types';

/** Loads the users mentioned in existing text. They can be mentioned again, and editing must not drop them. */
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
