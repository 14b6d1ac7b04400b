import type { User } from '@/core/types';

export class Message {
  users: User[] = [];
}
