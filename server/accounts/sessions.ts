import { createHash, randomBytes } from 'node:crypto';
import type { SessionRecord } from '../data/types';
import type { World } from '../data/World';
import { safely } from '../safely';
import type { Service } from '../Service';

const DAY_MS = 86_400_000;
const MAX_UNUSED_MS = 365 * DAY_MS;

const hash = (token: string) => createHash('sha256').update(token).digest('hex');
const unusedMs = ({ createDate, useDate = createDate }: SessionRecord) => Date.now() - Date.parse(useDate);

/** Signs a user in. Returns a new token, of which only the hash is stored. */
export function openSession(world: World, userId: string) {
  for (const session of world.sessions.all()) if (unusedMs(session) > MAX_UNUSED_MS) world.sessions.delete(session._id);
  const token = randomBytes(32).toString('base64url');
  world.sessions.add({ _id: hash(token), userId, createDate: new Date().toISOString() });
  return token;
}

/**
 * Stores when the session was last used. Uses a separate transaction, so that GET requests still succeed when the disk
 * is full.
 */
function noteUse(world: World, id: string) {
  const useDate = new Date(Date.now()).toISOString();
  const note = () => Object.assign(world.sessions.get(id) ?? {}, { useDate });
  setImmediate(safely('session', note));
}

function find(world: World, token: string | null) {
  const session = token ? world.sessions.get(hash(token)) : undefined;
  return session && unusedMs(session) < MAX_UNUSED_MS ? session : undefined;
}

/** Returns the token's user, or null if the session has ended or the account is being deleted. */
export function userOf(world: World, token: string | null) {
  const session = find(world, token);
  const user = session && world.users.get(session.userId);
  if (user && unusedMs(session) > DAY_MS) noteUse(world, session._id);
  return user && !user.deleted ? user : null;
}

/** Whether the token belonged to a deleted account. Its sessions are kept, with an empty `userId`. */
export const isOfDeletedUser = (world: World, token: string) => find(world, token)?.userId === '';

export function endSession({ world, closeEnded }: Service, token: string) {
  world.sessions.delete(hash(token));
  closeEnded();
}

/** Signs a user out everywhere, except on the device with the token `except`. */
export function endSessions({ world, closeEnded }: Service, userId: string, except: string | null = null) {
  const kept = except && hash(except);
  // Also invalidate the codes of the user's televisions. Otherwise, one that was linked a moment ago could sign in
  // again with its code.
  for (const { _id, userId: owner } of world.televisions.all()) if (owner === userId) world.televisions.delete(_id);
  for (const session of world.sessionsByUser.get(userId)) if (session._id !== kept) world.sessions.delete(session._id);
  closeEnded();
}
