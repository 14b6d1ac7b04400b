import { createHash, randomBytes } from 'node:crypto';
import type { World } from '../data/World';
import type { Service } from '../Service';

const hash = (token: string) => createHash('sha256').update(token).digest('hex');

/** Signs the user in: a new token, of which only the hash is kept. */
export function openSession(world: World, userId: string) {
  const token = randomBytes(32).toString('base64url');
  world.sessions.add({ _id: hash(token), userId, createDate: new Date().toISOString() });
  return token;
}

/** Whose token it is. */
export function userOf(world: World, token: string | null) {
  const session = token ? world.sessions.get(hash(token)) : undefined;
  const user = session && world.users.get(session.userId);
  return user && !user.deleted ? user : null;
}

/** Ends the user's sessions, all or all but the given one, with whatever was opened in them. */
export function endSessions({ world, closeEnded }: Service, userId: string, except: string | null = null) {
  const kept = except && hash(except);
  for (const session of world.sessionsByUser.get(userId)) if (session._id !== kept) world.sessions.delete(session._id);
  closeEnded();
}
