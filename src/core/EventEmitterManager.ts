import type { EventArgs, EventName } from './events';
import { KVLogger } from './KVLogger';

type Handler = (args: unknown[]) => void;

export interface Subscription {
  remove(): void;
}

const handlers = new Map<string, Set<Handler>>();
const keyOf = (scope: string | null, name: string) => JSON.stringify([scope, name]);

/** Handlers receive the arguments as one array. The scope is null for app-wide events. */
export const EventEmitterManager = {
  emit<Name extends EventName>(scope: string | null, name: Name, ...args: EventArgs<Name>) {
    // Iterate over a copy, because handlers may subscribe or unsubscribe.
    for (const handler of Array.from(handlers.get(keyOf(scope, name)) ?? [])) {
      try {
        handler(args);
      } catch (error) {
        // An error in one handler must not stop the others or the caller.
        KVLogger.logError(error);
      }
    }
  },

  addListener<Name extends EventName>(
    scope: string | null,
    name: Name,
    handler: (args: EventArgs<Name>) => void,
    context?: unknown,
  ): Subscription {
    const key = keyOf(scope, name);
    const own: Handler = (args) => handler.call(context, args as EventArgs<Name>);
    const set = handlers.get(key) ?? new Set<Handler>();
    handlers.set(key, set.add(own));
    return {
      remove() {
        set.delete(own);
        if (set.size === 0 && handlers.get(key) === set) handlers.delete(key);
      },
    };
  },
};
