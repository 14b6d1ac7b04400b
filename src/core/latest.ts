/** Cursor for the newest entries. Not the current time, because a slow clock would hide the latest ones. */
export const latest = '9999-12-31T00:00:00.000Z';
