import type { Done } from '@/core/types';
import { request } from './CoreService';
import { route } from './route';

/** Tells the server when the user signs in, or returns to the app after a while. */
export const HeartbeatService = {
  beatIt(eventType: string, payload: object, done?: Done<object>) {
    request.post(route('heartbeatPath'), { eventType, payload }, (reply) => done?.(reply.error, reply));
  },
};
