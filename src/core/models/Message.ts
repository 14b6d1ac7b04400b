import type { User } from '../types';

/** A message that has nobody to go to yet. */
export class Message {
  users: User[] = [];
}
