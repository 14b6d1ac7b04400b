export const KINDS = {
  CHECK_TYPE: { NONE: -1, LIST: 0, USER: 1, BLOCK: 2 },
  ITEM_ACTION_VARIANTS: {
    DEFAULT: 'itemActionVariants.default',
    OUTLINE: 'itemActionVariants.outline',
    ICON: 'itemActionVariants.icon',
  },
  TEXT_RESULT_TYPES: { HASHTAGS: 'hashtags', MENTIONS: 'mentions' },
  USER_STATUS: { VIP: 'VIP', PUBLISHER: 'PUBLISHER', INFLUENCER: 'INFLUENCER' },

  // Sign-in providers.
  FACEBOOK: 'facebook',
  GOOGLE: 'google',
  APPLE: 'apple',
  REGISTRATION_MECHANISM: { EMAIL: 'Email', GOOGLE: 'Google', FACEBOOK: 'FBC', APPLE: 'Apple' },

  GENDER_DATA: [
    { value: 'male', label: 'Male', brazeValue: 'M' },
    { value: 'female', label: 'Female', brazeValue: 'F' },
    { value: 'non-binary', label: 'Non-binary', brazeValue: 'O' },
    { value: 'no-answer', label: 'Prefer not to answer', brazeValue: 'P' },
  ],

  /**
   * Error code of a sign-in or request that no longer matters, because the user has signed out or started another
   * sign-in.
   */
  IGNORE_RESULT: 'ignoreResult',
  TUTORIAL_ITEM: 'tutorialItem',
  REC_MORE_ITEM_TIP: 'emptyItemPlaceholderForTipView',

  DEFAULT_USER_COIN_COLORS: ['#082E7A', '#8CD2D2', '#2DCEE3', '#FF318A', '#FF8A00', '#FF7670', '#1C1C1E', '#FFBF0F'],
} as const;
