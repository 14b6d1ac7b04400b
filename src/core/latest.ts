/**
 * Cursor for the newest entries. Not the current time, because they would be missing on a device whose clock is slow.
 */
export const latest = '9999-12-31T00:00:00.000Z';
