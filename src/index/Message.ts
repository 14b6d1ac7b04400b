import type { User } from '@/core/types';

/** A message without recipients. */
export class Message {
  users: User[] = [];
}
