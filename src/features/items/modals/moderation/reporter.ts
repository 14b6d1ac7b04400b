import { session } from '@/session/session';

/** Returns the signed-in user's id, name and email address, for analytics. */
export function reporter() {
  const { _id, firstName, lastName, email } = session.user;
  return `${_id} - ${firstName} ${lastName} - ${email}`;
}
