import { HeartbeatService } from '@/api/HeartbeatService';
import { HEARTBEAT_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager, type Subscription } from '@/core/EventEmitterManager';
import type { Heartbeat } from '@/core/events';
import { processState } from '@/session/processState';

let subscriptions: Subscription[] = [];

function handle([{ eventType, payload }]: [Heartbeat]) {
  payload.timezoneOffset = new Date().getTimezoneOffset();
  if (Number(processState.sessionNumber) > 1) payload.sessionNumber = Number(processState.sessionNumber);
  HeartbeatService.beatIt(eventType, payload);
}

/** Tells the server when the user signs in, or returns to the app after a while. */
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
