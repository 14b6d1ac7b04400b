/** A time in the past, as records carry it. */
export const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();
export const daysAgo = (days: number) => hoursAgo(days * 24);

/** A calendar day of this machine's time zone, where the player of the seeded games is. */
export const localDay = (daysBack = 0) => {
  const now = new Date();
  return new Date(Date.UTC(now.getFullYear(), now.getMonth(), now.getDate() - daysBack)).toISOString().slice(0, 10);
};
