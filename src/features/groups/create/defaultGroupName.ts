import { session } from '@/session/session';

/** Returns the suggested name for a new group, such as "Ann's Books Group". */
export function defaultGroupName(category: string) {
  const { firstName } = session.user;
  return `${firstName ? `${firstName}'s` : 'My'} ${category} Group`;
}
