import type { Failure } from '@/core/types';
import { CacheManager } from './cache/CacheManager';
import { deviceStore } from './cache/deviceStore';
import { session } from './session';

/** Something that the user has done, as it was sent to the server. */
export interface Unanswered {
  /** The server does it once under this id, however often it is sent. */
  id: string;
  userId: string;
  /** When it was done, in milliseconds. */
  at: number;
  method: string;
  url: string;
  body?: string;
}

const KEY = 'unanswered.';
/** Later than that, the user has done it again or done without it. */
const KEPT_MS = 86_400_000;

const ofThisRun = new Set<string>();
const doubtful = new WeakSet<object>();
let areLasting = false;

/**
 * What the user has done and the server hasn't answered. It lies on the device, each by itself since two tabs may write
 * at once, so that the next start sends what a closed tab or an ended app cut off. It goes with the session.
 */
export const unanswered = {
  /** Whether a request that begins now is for something that the user already sees as done. */
  get areLasting() {
    return areLasting;
  },

  /** The requests that `send` begins are remembered until they are answered: all that goes through the records, and more. */
  lasting(send: () => void) {
    const before = areLasting;
    areLasting = true;
    try {
      send();
    } finally {
      areLasting = before;
    }
  },

  keep(write: Pick<Unanswered, 'id' | 'method' | 'url' | 'body'>) {
    if (!session.signedIn) return;
    ofThisRun.add(write.id);
    const kept: Unanswered = { ...write, userId: session.userId, at: Date.now() };
    deviceStore.write(KEY + write.id, JSON.stringify(kept)).catch(() => {}); // a full store keeps nothing
  },

  drop(id: string) {
    ofThisRun.delete(id);
    deviceStore.remove([KEY + id]).catch(() => {});
  },

  /** What earlier runs have left of this user, in the order in which it was done. */
  async left(): Promise<Unanswered[]> {
    const keys = (await deviceStore.keys()).filter((key) => key.startsWith(KEY));
    const found = await Promise.all(keys.map((key) => CacheManager.getItemWithPromise<Unanswered>(key)));
    const isDue = (one: Unanswered | null): one is Unanswered =>
      !!one?.id && one.userId === session.userId && Math.abs(Date.now() - one.at) < KEPT_MS;
    const others = keys.filter((_, index) => !isDue(found[index]!));
    if (others.length) deviceStore.remove(others).catch(() => {});
    return found
      .filter(isDue)
      .filter(({ id }) => !ofThisRun.has(id))
      .sort((one, other) => one.at - other.at);
  },

  /** Notes that a failure doesn't say whether the server has done what it was asked to. */
  doubt(error: Failure) {
    if (typeof error === 'object') doubtful.add(error);
  },
  isDoubtful: (error: Failure) => typeof error === 'object' && doubtful.has(error),
};
