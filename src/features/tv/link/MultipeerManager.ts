import { Constants } from '@/core/Constants';
import { EventEmitterManager, type Subscription } from '@/core/EventEmitterManager';
import type { Peer } from '@/core/events';
import type { Done } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { peer as link } from '@/session/tv/peer';
import { MultipeerConnection, phoneEnd } from './MultipeerConnection';
import type { TvPeer } from './TvPeer';

const { EMITTER, EVENTS } = Constants.MULTIPEER;

interface LinkCallbacks {
  onFoundPeer?(peer: TvPeer): void;
  onInviteReceived?(peer: Peer, invitationId?: string): void;
  onConnectingToPeer?(peer: Peer): void;
  onConnectedToPeer?(peer: Peer): void;
  onDataReceived?(data: unknown): void;
  onDisconnectedToPeer?(): void;
}

let connected: Peer | null = null;
let answered = false;
let callbacks: LinkCallbacks = {};
let subscriptions: Subscription[] = [];

function setPeer(peer: Peer | null) {
  connected = peer;
  link.connect(peer && { send: (message) => MultipeerConnection.send([peer.id], message) });
}

function disconnected(peer: Peer) {
  if (peer.id === connected?.id) setPeer(null);
  callbacks.onDisconnectedToPeer?.();
}

function listen() {
  const on = EventEmitterManager.addListener.bind(EventEmitterManager);
  subscriptions = [
    on(EMITTER, EVENTS.PEER_FOUND, ([{ peer }]) => callbacks.onFoundPeer?.(peer as TvPeer)),
    on(EMITTER, EVENTS.INVITE_RECEIVED, ([{ peer, invitationId }]) => callbacks.onInviteReceived?.(peer, invitationId)),
    on(EMITTER, EVENTS.PEER_CONNECTING, ([{ peer }]) => callbacks.onConnectingToPeer?.(peer)),
    on(EMITTER, EVENTS.PEER_CONNECTED, ([{ peer }]) => {
      setPeer(peer);
      callbacks.onConnectedToPeer?.(peer);
    }),
    on(EMITTER, EVENTS.DATA_RECEIVED, ([{ peer, data }]) => {
      if (connected && peer.id === connected.id) callbacks.onDataReceived?.(data);
    }),
    on(EMITTER, EVENTS.PEER_DISCONNECTED, ([{ peer }]) => disconnected(peer)),
  ];
  phoneEnd.onClosed = () => {
    if (connected) EventEmitterManager.emit(EMITTER, EVENTS.PEER_DISCONNECTED, { peer: connected });
    MultipeerConnection.disconnect();
  };
}

function stopListening() {
  for (const subscription of subscriptions.splice(0)) subscription.remove();
}

/**
 * The connection between the user's phone and television. Other features send their messages through `session/tv/peer`.
 */
export const MultipeerManager = {
  /**
   * Starts listening to the connection and sets the callbacks for its events. Callbacks that are missing from `given`
   * keep their previous value.
   */
  setup(given: LinkCallbacks = {}, done?: () => void) {
    callbacks = { ...callbacks, ...given };
    stopListening(); // otherwise each event would arrive twice
    listen();
    MultipeerConnection.setUp();
    done?.();
  },

  softReset(given?: LinkCallbacks, done?: () => void) {
    stopListening();
    MultipeerManager.setup(given, done);
  },

  hardReset(given?: LinkCallbacks, done?: () => void) {
    MultipeerManager.teardown();
    MultipeerManager.setup(given, done);
  },

  teardown() {
    stopListening();
    MultipeerConnection.end();
    setPeer(null);
    answered = false;
    return true;
  },

  isConnected: () => connected !== null,
  browse: () => MultipeerConnection.browse(),
  stopBrowsing: () => MultipeerConnection.stopBrowsing(),
  stopAdvertising: () => MultipeerConnection.stopAdvertising(),
  invite: (id: string) => MultipeerConnection.invite(id),
  acceptInvitation: (id: string, done?: Done) => MultipeerConnection.rsvp(id, true, done),
  declineInvitation: (id: string, done?: Done) => MultipeerConnection.rsvp(id, false, done),
  sendData: (message: object) => link.sendData(message),
  disconnect: () => MultipeerConnection.disconnect(),

  setPeerToPeerAnswered: () => void (answered = true),
  isPeerToPeerAnswered: () => answered,

  setTVPlatform(name: string) {
    link.platform = /android|fire/i.test(name) ? 'android' : 'ios';
  },
  getTVDisplayPlatform: link.getTVDisplayPlatform,
};

if (deviceInfo.isTV()) MultipeerManager.setTVPlatform(deviceInfo.osName());
