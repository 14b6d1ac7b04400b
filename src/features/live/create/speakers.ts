/** So many people are announced for an event at most. */
export const MOST_SPEAKERS = 10;
