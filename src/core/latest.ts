/** Where a feed begins that is read from its newest entry on. It asks no clock: a device's slow one would hide what is new. */
export const latest = '9999-12-31T00:00:00.000Z';
