const SENTENCES_PER_PARAGRAPH = 3;

/** Adds the paragraph breaks that many catalogs leave out of long descriptions. */
export const paragraphs = {
  /** Adds a blank line after every third period in a line. */
  splitTextIntoParagraphs(text: string) {
    let stops = 0;
    return text.replace(/[.\n\r]/g, (mark) => {
      stops = mark === '.' ? stops + 1 : 0;
      return stops > 0 && stops % SENTENCES_PER_PARAGRAPH === 0 ? `${mark}\n\n` : mark;
    });
  },

  /** Restores line breaks, which some catalogs replace with several spaces. */
  replaceMultipleWhitespaceWithLinebreaks: (text: string) => text.replace(/\s{3,}/g, '\n\n'),

  /**
   * If the text starts with an all-caps word, such as the heading "BIOGRAPHY", puts that word in a paragraph of its
   * own.
   */
  splitCapitalizedText: (text: string) => text.replace(/^[A-Z0-9,]{2,}\b/, '$&\n\n'),
};
