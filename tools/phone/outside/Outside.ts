import { webRtc } from './calls';
import type { Permission, Permissions } from './Permissions';
import { tcpSockets, udpSockets } from './sockets';
import { zeroconf } from './zeroconf';

/** What modules outside the app know of the phone, and how they reach the app. */
export interface Surroundings {
  isIOS: boolean;
  /** Sends a device event. */
  emit(name: string, payload?: object): void;
  reportFault(text: string): void;
  /** Where players listen, and the kind of service as which televisions announce themselves unless it is empty. */
  house: { ssdpPort: number; tvChannel: string };
  permissions: Permissions;
}

// oxlint-disable-next-line typescript/no-explicit-any -- each method has arguments of its own
export type OutsideModule = Record<string, (...args: any[]) => unknown> & { stop(): void };

/** The native modules whose work is done outside the app, by name. */
export const outsideModules = (surroundings: Surroundings): Record<string, OutsideModule> => ({
  TcpSockets: tcpSockets(surroundings),
  UdpSockets: udpSockets(surroundings),
  RNZeroconf: zeroconf(surroundings),
  WebRTCModule: webRtc(surroundings),
  Permissions: {
    get: surroundings.permissions.get,
    request: (permission: Permission) => surroundings.permissions.request(permission),
    stop() {},
  },
});
