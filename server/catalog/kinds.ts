/** Matches the words that name a category in a search, such as "films". */
export const KINDS: Record<string, RegExp> = {
  Movies: /^((movie|film)s?|watch(ing)?)$/,
  Shows: /^(shows?|tv|(mini)?series|sitcoms?|watch(ing)?)$/,
  Books: /^(books?|novels?|read|reading)$/,
  Podcasts: /^(podcasts?|listen(ing)?)$/,
};
