import type { Peer } from '@/core/events';
import type { Done } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';

/** One end of the connection: a phone that searches for televisions, or a television that waits for phones. */
export interface Transport {
  setUp(): void;
  browse(): void;
  stopBrowsing(): void;
  stopAdvertising(): void;
  /** Connects to a television and asks it to accept this phone. */
  invite(id: string): void;
  /** Accepts or ignores a phone's invitation. */
  rsvp(id: string, accept: boolean, done?: Done): void;
  send(ids: string[], payload: object, done?: Done): void;
  /** Closes the connection, then searches or waits for a new one. */
  disconnect(): void;
  /** Closes the connection and stops searching or waiting. */
  end(): void;
}

let own: Promise<Peer> | undefined;

/** Returns this device's name and id, which are sent with each message. */
export const ownPeer = () =>
  (own ??= Promise.all([deviceInfo.uniqueId(), deviceInfo.deviceName()]).then(([id, device]) => ({
    id,
    device,
    deviceId: id,
  })));

export const asText = async (payload: object) => JSON.stringify({ payload, peer: await ownPeer() });
