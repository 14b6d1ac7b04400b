import { session } from '@/session/session';

/** Returns the suggested name of a new group: "Ann's Books Group". */
export function defaultGroupName(category: string) {
  const { firstName } = session.user;
  return `${firstName ? `${firstName}'s` : 'My'} ${category} Group`;
}
