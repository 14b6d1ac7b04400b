/** Matches the words that name a category in a search, such as "films". */
export const KINDS: Record<string, RegExp> = {
  Movies: /^((movie|film)s?|watch)$/,
  Shows: /^(shows?|tv|(mini)?series|sitcoms?|watch)$/,
  Books: /^(books?|novels?|read|reading)$/,
  Podcasts: /^(podcasts?|listen)$/,
};
