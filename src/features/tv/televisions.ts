import { Constants } from '@/core/Constants';
import { EventEmitterManager, type Subscription } from '@/core/EventEmitterManager';
import { lan } from '@/platform/lan';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { phoneEnd } from './link/MultipeerConnection';
import { MultipeerManager } from './link/MultipeerManager';
import type { TvPeer } from './link/TvPeer';
import { RokuService } from './RokuService';

const { STATUS_EVENTS, TYPES } = Constants.MULTIPEER;

const SEARCH_TIMEOUT_MS = 15_000;

/**
 * Whether the page that explains how to connect a television is open. While it is open, the app also offers to link
 * televisions that are waiting for a sign-in, once each.
 */
let isGuideOpen = false;
const asked = new Set<string>();
let ending: Subscription | null = null;

/**
 * Returns whether the app should react to a television that it has found. If the television is waiting for a sign-in,
 * the app offers to link it, but only once and while the guide is open. If it belongs to the user, the app connects to
 * it, unless it is already connected to one.
 */
function isOfInterest({ info: { type, tvUser, code } }: TvPeer) {
  if (type === TYPES.AUTH) return isGuideOpen && !asked.has(code);
  return tvUser === session.userId && !MultipeerManager.isConnected();
}

function onFoundPeer({ id, info: { type, code, platform } }: TvPeer) {
  if (type === TYPES.PLAY) return MultipeerManager.invite(id);
  asked.add(code);
  EventEmitterManager.emit(null, Constants.TV_EVENTS.FOUND_TV, { code, deviceName: platform });
  MultipeerManager.browse(); // there may be other televisions
}

function onConnectedToPeer() {
  EventEmitterManager.emit(null, STATUS_EVENTS.LOGGED_IN);
  if (isGuideOpen) MultipeerManager.browse(); // another television may be waiting for a sign-in
  else MultipeerManager.stopBrowsing();
}

function end() {
  ending?.remove();
  ending = null;
  MultipeerManager.teardown();
  RokuService.end();
  lan.leave();
}

function enter() {
  if (ending) return;
  lan.enter(session.token ?? '');
  ending = EventEmitterManager.addListener(null, Constants.EVENTS.LOGGED_OUT, end);
  phoneEnd.accepts = isOfInterest;
  const onDisconnectedToPeer = () => EventEmitterManager.emit(null, STATUS_EVENTS.LOGGED_IN);
  MultipeerManager.setup({ onFoundPeer, onConnectedToPeer, onDisconnectedToPeer });
}

function start() {
  enter();
  MultipeerManager.browse();
}

/** Finds the user's televisions and players, and connects to them. Sign-out ends all connections. */
export const televisions = {
  openGuide() {
    isGuideOpen = true;
    asked.clear();
    start();
    RokuService.setup();
  },

  closeGuide() {
    isGuideOpen = false;
    if (MultipeerManager.isConnected()) MultipeerManager.stopBrowsing();
  },

  /** Starts searching for televisions. Also finds those that the user turns on later. */
  look: start,

  /** Searches for a streaming player if none is connected, but only if one has been found before. */
  async lookForPlayer() {
    const isSameSession = session.createCheck();
    if (RokuService.isConnected() || !(await CacheManager.getItemWithPromise(Constants.HAS_STREAMING_PLAYER))) return;
    if (!isSameSession()) return;
    enter();
    RokuService.setup();
  },

  /** Sends a message once the television has connected. Calls `notFound` if that takes too long. */
  sendWhenConnected(message: object, notFound: () => void) {
    if (MultipeerManager.isConnected()) return MultipeerManager.sendData(message);
    const send = session.unlessEnded(() => MultipeerManager.sendData(message));
    const callBack = session.unlessEnded(notFound);
    const subscription = EventEmitterManager.addListener(null, STATUS_EVENTS.LOGGED_IN, () => {
      if (!MultipeerManager.isConnected()) return;
      stop();
      send();
    });
    const timer = setTimeout(() => {
      stop();
      callBack();
    }, SEARCH_TIMEOUT_MS);
    const stop = () => {
      clearTimeout(timer);
      subscription.remove();
    };
  },
};
