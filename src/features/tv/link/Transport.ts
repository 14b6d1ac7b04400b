import type { Peer } from '@/core/events';
import type { Done } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';

/** One end of the link: a phone that looks for a television, or a television that waits for phones. */
export interface Transport {
  setUp(): void;
  browse(): void;
  stopBrowsing(): void;
  stopAdvertising(): void;
  /** Connects to a television that was found, and asks it to listen. */
  invite(id: string): void;
  /** Answers a phone's invitation. A no is silence. */
  rsvp(id: string, accept: boolean, done?: Done): void;
  send(ids: string[], payload: object, done?: Done): void;
  /** Ends the connection and begins anew. */
  disconnect(): void;
  /** Ends everything: nothing is looked for or kept. */
  end(): void;
}

let own: Promise<Peer> | undefined;

/** What this device tells of itself with each message. */
export const ownPeer = () =>
  (own ??= Promise.all([deviceInfo.uniqueId(), deviceInfo.deviceName()]).then(([id, device]) => ({
    id,
    device,
    deviceId: id,
  })));

export const asText = async (payload: object) => JSON.stringify({ payload, peer: await ownPeer() });
