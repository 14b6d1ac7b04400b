import type { User } from '@/core/types';

/** A message that has nobody to go to yet. */
export class Message {
  users: User[] = [];
}
