import { KVLogger } from '@/core/KVLogger';

type Members = Record<string, (...args: never[]) => void>;

/** Reports must not get in the way of what they report: a member that fails is logged, and its caller goes on. */
export function neverThrowing<T extends Members>(members: T): T {
  const guarded = Object.entries(members).map(([name, member]) => [
    name,
    (...args: never[]) => {
      try {
        member(...args);
      } catch (error) {
        KVLogger.logError(error);
      }
    },
  ]);
  return Object.fromEntries(guarded) as T;
}
