/** Error codes that the app handles specially. Most errors are `generic`. */
export const CODES = {
  generic: 1000,
  takenByFacebook: 1010,
  takenByEmail: 1011,
  profanity: 1026,
  suspended: 1028,
  deleted: 1029,
  takenByGoogle: 1032,
  takenByApple: 1033,
  tooManyTries: 1429,
  eventBlocked: 4012,
  eventEnded: 4013,
  notMember: 4014,
  eventGone: 4015,
  denied: 4377,
  removed: 8001,
} as const;

/** An error for the app. The status is usually 200, because the app retries after most other statuses. */
export class Problem extends Error {
  constructor(
    message: string,
    readonly code: number = CODES.generic,
    readonly status: 200 | 401 = 200,
  ) {
    super(message);
  }
}
