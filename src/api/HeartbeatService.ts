import type { Done } from '@/core/types';
import { CoreService } from './CoreService';
import { route } from './route';

/** Tells the server that somebody signed in or came back to the app. */
class Heartbeat extends CoreService {
  beatIt(eventType: string, payload: object, done?: Done<object>) {
    this.post<object>(route('heartbeatPath'), { eventType, payload }, (reply) => done?.(reply.error, reply));
  }
}

export const HeartbeatService = new Heartbeat();
