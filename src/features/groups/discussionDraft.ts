/** Draft key of a group's unsent discussion. */
export const discussionDraft = (clubId = '') => `discussion in ${clubId}`;

/** Returns the text to send. Drops an unmatched closing quotation mark, which phones may insert while typing. */
export const textToSend = (text: string) =>
  (text.split('”').length > text.split('“').length ? text.replace(/”$/, '') : text).trim();
