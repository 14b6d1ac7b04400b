import { session } from '@/session/session';

/** What a new group is called until its owner names it. */
export function nameToBegin(category: string) {
  const { firstName } = session.user;
  return `${firstName ? `${firstName}'s` : 'My'} ${category} Group`;
}
