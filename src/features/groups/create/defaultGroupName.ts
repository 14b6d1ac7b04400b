import { session } from '@/session/session';

export function defaultGroupName(category: string) {
  const { firstName } = session.user;
  return `${firstName ? `${firstName}'s` : 'My'} ${category} Group`;
}
