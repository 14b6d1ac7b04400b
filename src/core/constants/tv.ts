import { settings } from '@/platform/settings';

export const TV_EVENTS = {
  FOUND_TV: 'tvEvents.foundTV',
} as const;

export const ROKU = {
  ACTIVATE_REMOTE: 'roku.activeRemote',
  DEACTIVATE_REMOTE: 'roku.deactiveRemote',
  SHOW_OVERLAY_BUTTON: 'roku.showOverlayButton',
  HIDE_OVERLAY_BUTTON: 'roku.hideOverlayButton',
} as const;

/** Events and messages for the connection to a paired TV. */
export const MULTIPEER = {
  EMITTER: 'multiPeer',
  EVENTS: {
    PEER_FOUND: 'multiPeer.event.peerFound',
    INVITE_RECEIVED: 'multiPeer.event.inviteReceived',
    PEER_CONNECTING: 'multiPeer.event.peerConnecting',
    PEER_CONNECTED: 'multiPeer.event.peerConnected',
    PEER_DISCONNECTED: 'multiPeer.event.peerDisconnected',
    DATA_RECEIVED: 'multiPeer.event.dataReceived',
    CONNECTION_FAILED: 'multiPeer.event.connectionFailed',
  },
  STATUS_EVENTS: {
    VERIFIED_CODE: 'multiPeer.statusEvents.verifiedCode',
    LOGGED_IN: 'multiPeer.statusEvents.loggedIn',
  },
  TYPES: {
    AUTH: 'multipeer.type.auth',
    PLAY: 'multipeer.type.play',
    WATCH_URL: 'multipeer.type.watch_url',
    BOOKMARK: 'multipeer.type.bookmark',
    UNBOOKMARK: 'multipeer.type.unbookmark',
    SHARE_SAVES: 'multipeer.type.share_saves',
    SHARE_LIST: 'multipeer.type.share_list',
    INVITE: 'multipeer.type.invite',
  },
  /** The service type that TVs announce on the local network. */
  CHANNEL_AUTH: settings.MULTIPEER_CHANNEL_AUTH || 'korvantatv',
} as const;
