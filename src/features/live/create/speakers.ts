export const MAX_SPEAKERS = 10;
