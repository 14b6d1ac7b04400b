export const SERVER_ERRORS = {
  GENERIC_ERROR: 1000,
  USER_ACCOUNT_REMOVED: 8001,
  /** The user doesn't exist, or isn't visible to the signed-in user. */
  UNKNOWN_USER: 1008,
  USER_SUSPENDED: 1028,
  /** The group doesn't exist, or is private and the user isn't a member. */
  NOT_A_MEMBER: 4014,
  GATEKEEPER_DENIED_REQUEST: 4377,
} as const;
