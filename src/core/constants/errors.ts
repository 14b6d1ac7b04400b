/** Codes with which the server says that an account may not go on. */
export const SERVER_ERRORS = {
  GENERIC_ERROR: 1000,
  USER_ACCOUNT_REMOVED: 8001,
  /** There is nobody of that name, or not for this user. */
  UNKNOWN_USER: 1008,
  USER_SUSPENDED: 1028,
  /** There is no such group, or it is private and the user isn't in it. */
  NOT_A_MEMBER: 4014,
  GATEKEEPER_DENIED_REQUEST: 4377,
} as const;
