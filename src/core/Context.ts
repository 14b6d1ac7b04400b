/** Where an item's screen was opened from. */
export enum Context {
  OWNER,
  USER,
  FEED,
  KORVANTA,
  INBOX,
  GLOBAL,
  SEARCH,
}
