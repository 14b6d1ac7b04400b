/** Cursor for the newest entries. Not the current time, because a device whose clock is slow would miss some. */
export const latest = '9999-12-31T00:00:00.000Z';
