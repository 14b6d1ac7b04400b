import { useCallback, useEffect, useState } from 'react';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';

/**
 * Opens a modal on an app event. Returns the latest request, or null, and a function that closes the modal. `read`
 * converts the event's arguments to a request, or to null to ignore the event. It must be the same function on each
 * render. The request is also cleared when the user signs out.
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
