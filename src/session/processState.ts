/** State that is kept in memory until the app is closed. These are its initial values. */
export const processState = {
  initialItemsReceived: false,
  /** Number of app starts. On the first start, `countSession` sets it to the string "1". */
  sessionNumber: 1 as number | string,
  feedSessionNumber: 1,
  /** Whether a tab has been displayed yet. Until then, the link that started the app has to wait. */
  sessionStarted: false,
  /** In days. */
  accountAge: null as number | null,
  /** Background color of each user's initials, by user id. */
  avatarCoinColors: {} as Record<string, string>,
  currentStackScreen: null as string | null,
  iconBadgeNumber: 0,
  notificationCounter: 0,
  /** Number of times that the user has read their notifications. */
  inboxReads: 0,
  messageCounter: 0,
  /** Sum of `notificationCounter` and `messageCounter`. */
  badgeNumber: 0,
  /** Debug switch: shows one stack of daily cards for all categories. */
  useTodayCombinedCards: false,
  /** Debug switch: shows built-in demo cards. */
  useTodayDemoCards: false,
  useTodayFeedTest: false,
  firstSave: false,
  /** Whether the app was installed through a link. Sent when the user joins a group by invitation. */
  isNewInstall: false,
  pixelAdsOn: true,
  groupJoinFromDeeplink: null as string | null,
  personalInviteFromDeeplink: false as boolean | string,
  connectedTV: null as { code?: string; deviceName?: string } | null,
  useTVOnboardingFlow: false,
  appsflyerAttribution: null as Record<string, unknown> | null,
  /** Simulated ad campaign, set by test links. Checked in addition to `appsflyerAttribution`. */
  appsflyerAttributionMock: null as Record<string, unknown> | null,
};
