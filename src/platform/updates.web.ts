import type { Updates } from './updates';

/** A browser gets the newest version with each visit. */
export const updates: Updates = {
  fetch: async () => false,
  restart: async () => location.reload(),
};
