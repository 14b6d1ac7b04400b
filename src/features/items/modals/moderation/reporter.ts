import { session } from '@/session/session';

/** Names the user in reports about reports. */
export function reporter() {
  const { _id, firstName, lastName, email } = session.user;
  return `${_id} - ${firstName} ${lastName} - ${email}`;
}
