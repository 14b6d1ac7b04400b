export const discussionDraft = (clubId = '') => `discussion in ${clubId}`;

/**
 * Trims the text and removes an unmatched closing quotation mark at its end, which phones may insert while the user
 * types.
 */
export const textToSend = (text: string) =>
  (text.split('”').length > text.split('“').length ? text.replace(/”$/, '') : text).trim();
