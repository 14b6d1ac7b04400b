/** The place from which an item's screen was opened. */
export enum Context {
  OWNER,
  USER,
  FEED,
  KORVANTA,
  INBOX,
  GLOBAL,
  SEARCH,
}
