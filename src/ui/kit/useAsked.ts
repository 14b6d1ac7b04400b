import { useCallback, useEffect, useState } from 'react';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';

/**
 * Returns the latest request for a modal from the bus, and a function that closes it. `read` converts the event's
 * arguments; null ignores the event. `read` must not change. The request ends with the session.
 */
export function useAsked<Event extends EventName, Request extends object>(
  event: Event,
  read: (args: EventArgs<Event>) => Request | null | undefined,
) {
  const [request, setRequest] = useState<Request | null>(null);
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, event, (args) => {
      const asked = read(args);
      if (asked) setRequest(asked);
    });
    const ending = EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => setRequest(null));
    return () => {
      subscription.remove();
      ending.remove();
    };
  }, [event, read]);
  return [request, useCallback(() => setRequest(null), [])] as const;
}
