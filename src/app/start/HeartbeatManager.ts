import { HeartbeatService } from '@/api/HeartbeatService';
import { HEARTBEAT_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager, type Subscription } from '@/core/EventEmitterManager';
import type { Heartbeat } from '@/core/events';
import { processState } from '@/session/processState';

let subscriptions: Subscription[] = [];

/** The record is completed in place, so that others who hear the same event see it whole. */
function handle([{ eventType, payload }]: [Heartbeat]) {
  payload.timezoneOffset = new Date().getTimezoneOffset();
  if (Number(processState.sessionNumber) > 1) payload.sessionNumber = Number(processState.sessionNumber);
  HeartbeatService.beatIt(eventType, payload);
}

/** Tells the server of a sign-in and of a return to the app after a longer while. */
export const HeartbeatManager = {
  run() {
    HeartbeatManager.stop();
    subscriptions = Object.values(HEARTBEAT_EVENTS).map((name) => EventEmitterManager.addListener(null, name, handle));
  },
  stop() {
    for (const subscription of subscriptions) subscription.remove();
    subscriptions = [];
  },
};
