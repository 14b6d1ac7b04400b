/** Values that live as long as the process, with the state in which they start. */
export const running = {
  /** The user's first items have been announced. */
  initialItemsReceived: false,
  /** The count of starts; the first one is the text "1". */
  sessionNumber: 1 as number | string,
  feedSessionNumber: 1,
  /** The first tab of this run has been shown; what waits for it (a launch link) may go on. */
  sessionStarted: false,
  /** Whole days since the account was made. */
  accountAge: null as number | null,
  /** User id to the colour of the round with the user's initials. */
  avatarCoinColors: {} as Record<string, string>,
  currentStackScreen: null as string | null,
  iconBadgeNumber: 0,
  /** Unread notifications, unread messages, and both together. */
  notificationCounter: 0,
  messageCounter: 0,
  badgeNumber: 0,
  /** The Today tab shows one stack of all categories, or the built-in cards: for trying them out. */
  useTodayCombinedCards: false,
  useTodayDemoCards: false,
  /** Testers have asked for the day's cards anew. */
  useTodayFeedTest: false,
  firstSave: false,
  /** The app was installed through a link that invites into a group. Sent with every invited join. */
  isNewInstall: false,
  /** Lists show adverts. */
  pixelAdsOn: true,
  groupJoinFromDeeplink: null as string | null,
  personalInviteFromDeeplink: false as boolean | string,
  connectedTV: null as { code?: string; deviceName?: string } | null,
  useTVOnboardingFlow: false,
  appsflyerAttribution: null as Record<string, unknown> | null,
  /** Stands in for the attribution while a campaign is tried out. */
  appsflyerAttributionMock: null as Record<string, unknown> | null,
};
