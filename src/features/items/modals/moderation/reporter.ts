import { session } from '@/session/session';

/** Identifies the signed-in user in analytics. */
export function reporter() {
  const { _id, firstName, lastName, email } = session.user;
  return `${_id} - ${firstName} ${lastName} - ${email}`;
}
