export const liveEventsRoutes = {
  rtcPath: '/api/rtc',
  rtcTokenPath: '/api/rtc/token',
  rtcRenewTokenPath: '/api/rtc/token/:acsId',
  rtcJoinPath: '/api/rtc/join/:clubEventId',
  chatPath: '/api/chatty',
  chatJoinPath: '/api/chatty/clubs/events/:clubEventId/chat',
  chatConnectPath: '/api/chatty/clubs/events/:clubEventId/connect',
  chatDisconnectPath: '/api/chatty/clubs/events/:clubEventId/disconnect',
  chatActionsPath: '/api/chatty/clubs/events/:clubEventId/actions',
  chatAgoraToken: '/api/chatty/agToken',
} as const;
