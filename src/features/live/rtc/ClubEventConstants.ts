export const CALL_STATE = {
  DISCONNECTED: 'Disconnected',
  DISCONNECTING: 'Disconnecting',
  CONNECTING: 'Connecting',
  CONNECTED: 'Connected',
  FAILED: 'Failed',
  RECONNECTING: 'Reconnecting',
  WAITING: 'Waiting',
} as const;
export type CallState = (typeof CALL_STATE)[keyof typeof CALL_STATE];

/** Reasons why the call state changed, in the order of the voice engine's numeric codes. */
const CONNECTION_CHANGE_REASON = {
  CONNECTING: 'Connecting',
  JOIN_SUCCESS: 'JoinSuccess',
  INTERRUPTED: 'Interrupted',
  BANNED_BY_SERVER: 'BannedByServer',
  JOIN_FAILED: 'JoinFailed',
  LEAVE_CHANNEL: 'LeaveChannel',
  INVALID_APP_ID: 'InvalidAppId',
  INVALID_CHANNEL_NAME: 'InvalidChannelName',
  INVALID_TOKEN: 'InvalidToken',
  TOKEN_EXPIRED: 'TokenExpired',
  REJECTED_BY_SERVER: 'RejectedByServer',
  SETTING_PROXY_SERVER: 'SettingProxyServer',
  RENEW_TOKEN: 'RenewToken',
  CLIENT_IP_ADDRESS_CHANGED: 'ClientIpAddressChanged',
  KEEP_ALIVE_TIMEOUT: 'KeepAliveTimeout',
  CHANGED_REJOIN_SUCCESS: 'ChangedRejoinSuccess',
  CHANGED_LOSS: 'ChangedLost',
  CHANGED_ECHO_TEST: 'ChangedEchoTest',
  CHANGED_CLIENT_IP_ADDRESS_CHANGED_MY_USER: 'ChangedClientIpAddressChangedByUser',
  CHANGED_SAME_UID_LOGIN: 'ChangedSameUidLogin',
  CHANGED_TOO_MANY_BROADCASTERS: 'ChangedTooManyBroadcasters',
} as const;

export const TABS = { CHAT: 'CHAT', ATTACHMENTS: 'ATTACHMENTS' } as const;
export type Tab = keyof typeof TABS;

/** Members listen, speakers may talk, hosts run the event. */
const ParticipantRoles = { MEMBER: 'member', SPEAKER: 'speaker', HOST: 'host' } as const;

export const ClubEventConstants = {
  CALL_STATE,
  CONNECTION_CHANGE_REASON,
  NETWORK_TYPE: {
    UNKNOWN: 'Unknown',
    DISCONNECTED: 'Disconnected',
    LAN: 'LAN',
    WIFI: 'WIFI',
    MOBILE2G: 'Mobile2G',
    MOBILE3G: 'Mobile3G',
    MOBILE4G: 'Mobile4G',
  },
  TABS,
  ParticipantRoles,
} as const;
