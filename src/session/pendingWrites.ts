import type { Failure } from '@/core/types';
import { CacheManager } from './cache/CacheManager';
import { deviceStore } from './cache/deviceStore';
import { session } from './session';

/** A write request that the server hasn't answered yet. */
export interface PendingWrite {
  /** Idempotency key: the server applies the write once, however often it is sent. */
  id: string;
  userId: string;
  /** Timestamp in milliseconds. */
  at: number;
  method: string;
  url: string;
  body?: string;
}

const KEY = 'unanswered.';
/** Older writes are discarded: by then the user has repeated the action or given up on it. */
const MAX_AGE_MS = 86_400_000;

interface QueuedWrite {
  send(): void;
  /** Ids of the requests that were stored instead of sent. */
  storedIds: string[];
}

/** Ids of the writes started in this session. They are still in progress, so they don't need to be resent. */
const ownIds = new Set<string>();
let idsEpoch = session.epoch;
const queued = new Set<QueuedWrite>();
let queuedEpoch = session.epoch;
/** The queued write that is being stored instead of sent. */
let storing: QueuedWrite | undefined;
let lastAt = 0;
const outcomeUnknown = new WeakSet<object>();
let isDurable = false;

function idsOfThisSession() {
  if (idsEpoch !== session.epoch) ownIds.clear();
  idsEpoch = session.epoch;
  return ownIds;
}

/**
 * Persists writes until the server answers, so that the next start can resend those cut off by a closed tab. Each write
 * has its own key, since two tabs may write at the same time. Signing out deletes the writes.
 */
export const pendingWrites = {
  /** The storage keys, as a prefix for `CacheManager.removeAllItemsExcept`. */
  keys: `${KEY}*`,

  /** Whether requests started right now should be persisted. */
  get isDurable() {
    return isDurable;
  },

  /** Persists the requests that `send` starts. Use this for everything the UI already shows as done. */
  durably(send: () => void) {
    const before = isDurable;
    isDurable = true;
    try {
      send();
    } finally {
      isDurable = before;
    }
  },

  /**
   * Registers a write that waits for an earlier one. If the user leaves the app first, `send` runs, but its request is
   * stored instead of sent. Call the returned function when it's the write's turn.
   */
  enqueue(send: () => void) {
    if (queuedEpoch !== session.epoch) queued.clear();
    queuedEpoch = session.epoch;
    const write: QueuedWrite = { send: session.unlessEnded(send), storedIds: [] };
    queued.add(write);
    return () => {
      queued.delete(write);
      // The write is sent now, so delete the copies that were stored when the user left the app.
      for (const id of write.storedIds) pendingWrites.remove(id);
    };
  },

  /** Whether requests are currently stored instead of sent. */
  get isStoring() {
    return !!storing;
  },

  /**
   * Stores the writes that are waiting for earlier ones. Call when the page closes, when the app moves to the
   * background, or when the server ends the session.
   */
  storeQueued() {
    for (const write of queued) {
      if (write.storedIds.length) continue;
      storing = write;
      try {
        pendingWrites.durably(write.send);
      } finally {
        storing = undefined;
      }
    }
  },

  add(write: Pick<PendingWrite, 'id' | 'method' | 'url' | 'body'>) {
    if (!session.signedIn) return;
    idsOfThisSession().add(write.id);
    storing?.storedIds.push(write.id);
    lastAt = Math.max(Date.now(), lastAt + 1); // Writes are resent in this order.
    const entry: PendingWrite = { ...write, userId: session.userId, at: lastAt };
    // If storage is full, the write just isn't persisted.
    deviceStore.write(KEY + write.id, JSON.stringify(entry)).catch(() => {});
  },

  remove(id: string) {
    ownIds.delete(id);
    deviceStore.remove([KEY + id]).catch(() => {});
  },

  /**
   * Returns the user's unanswered writes from before the app started and from earlier sessions, oldest first. Deletes
   * outdated ones and those of other users.
   */
  async leftovers(): Promise<PendingWrite[]> {
    const keys = (await deviceStore.keys()).filter((key) => key.startsWith(KEY));
    const found = await Promise.all(keys.map((key) => CacheManager.getItemWithPromise<PendingWrite>(key)));
    const isDue = (one: PendingWrite | null): one is PendingWrite =>
      !!one?.id && one.userId === session.userId && Math.abs(Date.now() - one.at) < MAX_AGE_MS;
    const others = keys.filter((_, index) => !isDue(found[index]!));
    if (others.length) deviceStore.remove(others).catch(() => {});
    return found
      .filter(isDue)
      .filter(({ id }) => !idsOfThisSession().has(id))
      .sort((one, other) => one.at - other.at);
  },

  /** Marks an error after which we can't tell whether the server applied the write. */
  markOutcomeUnknown(error: Failure) {
    if (typeof error === 'object') outcomeUnknown.add(error);
  },
  isOutcomeUnknown: (error: Failure) => typeof error === 'object' && outcomeUnknown.has(error),
};
