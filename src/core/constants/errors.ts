/** Codes with which the server says that an account may not go on. */
export const SERVER_ERRORS = {
  GENERIC_ERROR: 1000,
  USER_ACCOUNT_REMOVED: 8001,
  USER_SUSPENDED: 1028,
  GATEKEEPER_DENIED_REQUEST: 4377,
} as const;
