import { useCallback, useEffect, useState } from 'react';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';

/**
 * Opens a modal when an app event is emitted. Returns the current request, which tells the modal what to display, and a
 * function that closes the modal. While the modal is closed, the request is null.
 *
 * `read` creates the request from the event's arguments, or returns null to ignore the event. It must be the same
 * function on each render. The modal also closes when the user signs out.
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
