import { webRtc } from './calls';
import type { Permission, Permissions } from './Permissions';
import { tcpSockets, udpSockets } from './sockets';
import { zeroconf } from './zeroconf';

/** What the simulated phone provides to the modules that work outside the app's thread. */
export interface Surroundings {
  isIOS: boolean;
  /** Sends a device event to the app. */
  emit(name: string, payload?: object): void;
  reportFault(text: string): void;
  /**
   * How the app finds devices on the local network: the port on which streaming players listen for discovery requests,
   * and the service type that televisions announce. If the type is empty, the app's own is used.
   */
  house: { ssdpPort: number; tvChannel: string };
  permissions: Permissions;
}

// oxlint-disable-next-line typescript/no-explicit-any -- each method has its own arguments
export type OutsideModule = Record<string, (...args: any[]) => unknown> & { stop(): void };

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
