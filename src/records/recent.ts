import { DISCUSSION_EVENTS } from '@/core/constants/domainEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { session } from '@/session/session';

const MAX_ENTRIES = 50;
/** After these events, a stored page may contain something that the user doesn't want or isn't allowed to see. */
const HIDING_EVENTS = [
  'PreferenceService.updated',
  'Groups.left',
  'Groups.postDeleted',
  'Lists.deleted',
  DISCUSSION_EVENTS.ARCHIVED,
] as const;

const entries = new Map<string, unknown>();
let isListening = false;

/**
 * The content of recently closed pages, in memory only. If the user opens such a page again and the server doesn't
 * respond, the page displays this content. Records in `tables` don't need this.
 */
export const recent = {
  of<T>(name: string) {
    const key = `${session.userId} ${name}`;
    return {
      get: () => entries.get(key) as T | undefined,
      set(value: T) {
        // Pages also close when the user signs out.
        if (!session.signedIn) return;
        if (!isListening) HIDING_EVENTS.forEach((event) => EventEmitterManager.addListener(null, event, recent.reset));
        isListening = true;
        entries.delete(key);
        entries.set(key, value);
        if (entries.size > MAX_ENTRIES) entries.delete(entries.keys().next().value!);
      },
    };
  },
  reset: () => entries.clear(),
};
