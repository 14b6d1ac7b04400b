import { createHash, randomInt, timingSafeEqual } from 'node:crypto';
import type { World } from '../data/World';
import { Problem } from '../http/Problem';

const CODE_LIFETIME_MS = 15 * 60_000;
const CODE_REUSE_MS = 60_000;
/** Maximum number of failed attempts per code, from all senders. `Tries` slows down each sender long before that. */
const MAX_TRIES = 100;

const hash = (userId: string, code: string) => createHash('sha256').update(`${userId}/${code}`).digest('hex');

/**
 * The last code sent to each user, by user id. If another code is requested within a minute, the same one is sent
 * again.
 */
const freshCodes = new WeakMap<World, Map<string, { code: string; sent: number }>>();

function freshIn(world: World) {
  const codes = freshCodes.get(world) ?? new Map<string, { code: string; sent: number }>();
  freshCodes.set(world, codes);
  return codes;
}

export function issueCode(world: World, userId: string) {
  const fresh = freshIn(world);
  const last = fresh.get(userId);
  const secret = world.secrets.get(userId) ?? world.secrets.add({ _id: userId });
  const { resetCode } = secret;
  // If the latest code couldn't be saved, `resetCode` still contains an older one, so the latest isn't valid.
  const isValid = last && resetCode?.hash === hash(userId, last.code) && resetCode.tries < MAX_TRIES;
  if (isValid && last.sent > Date.now() - CODE_REUSE_MS) return last.code;
  const code = String(randomInt(0, 1_000_000)).padStart(6, '0');
  const sent = Date.now();
  secret.resetCode = { hash: hash(userId, code), sent, tries: 0 };
  fresh.set(userId, { code, sent });
  return code;
}

/**
 * Checks a reset code. Throws the same error whether it is wrong, expired or blocked after too many attempts. `use`
 * invalidates a correct code.
 */
export function checkCode(world: World, userId: string, code: string, use = false) {
  const secret = world.secrets.get(userId);
  const kept = secret?.resetCode;
  const right =
    kept &&
    kept.tries < MAX_TRIES &&
    kept.sent > Date.now() - CODE_LIFETIME_MS &&
    timingSafeEqual(Buffer.from(kept.hash), Buffer.from(hash(userId, code)));
  if (kept && !right) secret.resetCode = { ...kept, tries: kept.tries + 1 };
  if (!right) throw new Problem('That code is not valid. Check it, or ask for a new one.');
  if (use) {
    delete secret?.resetCode;
    freshIn(world).delete(userId);
  }
}
