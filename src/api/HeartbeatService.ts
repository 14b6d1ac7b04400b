import type { Done } from '@/core/types';
import { request } from './CoreService';
import { route } from './route';

/** Tells the server that somebody signed in or came back to the app. */
export const HeartbeatService = {
  beatIt(eventType: string, payload: object, done?: Done<object>) {
    request.post<object>(route('heartbeatPath'), { eventType, payload }, (reply) => done?.(reply.error, reply));
  },
};
