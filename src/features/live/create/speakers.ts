export const MOST_SPEAKERS = 10;
