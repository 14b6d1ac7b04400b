const SENTENCES_PER_PARAGRAPH = 3;
/**
 * Matches line breaks and the ends of sentences, but not other periods, as in "3.5", "No. 1" and "the U.S. and". Also
 * matches titles and initials before a name, such as "Dr." and "J. K.". These matches begin with a letter, so that they
 * can be skipped.
 */
const STOP =
  /\b(?:Dr|Mrs?|Ms|St|vs|Prof|Capt|Lt|Sgt|Gen|Col|Rev)\.|(?:\b[A-Z]\. ?)+(?=[A-Z][\w’'])|\.["”’)]*(?=\s|$)(?!\s+[a-z\d])|[\n\r]/g;

/** Adds the paragraph breaks that many catalogs leave out of long descriptions. */
export const paragraphs = {
  /** Adds a blank line after every third sentence in a line. */
  splitTextIntoParagraphs(text: string) {
    let stops = 0;
    return text.replace(STOP, (mark) => {
      if (/^\w/.test(mark)) return mark;
      stops = mark.startsWith('.') ? stops + 1 : 0;
      return stops > 0 && stops % SENTENCES_PER_PARAGRAPH === 0 ? `${mark}\n\n` : mark;
    });
  },

  /** Restores line breaks, which some catalogs replace with several spaces. */
  replaceMultipleWhitespaceWithLinebreaks: (text: string) => text.replace(/\s{3,}/g, '\n\n'),

  /**
   * If the text starts with an all-caps word, such as the heading "BIOGRAPHY", puts that word in a paragraph of its
   * own. Skips words that begin a sentence, as in "NASA sends", "FBI Agent Jane", "JFK's", "1942. The war", "NEW YORK
   * TIMES" and "INSTANT #1".
   */
  splitCapitalizedText: (text: string) =>
    text.replace(
      /^(?!\d+\b|\w{2,4}\s)[A-Z0-9,]{2,}\b(?!['’.:;-]|\s+(?:[a-z#&]|[A-Z0-9,]{2,}\b|[A-Z]\s+[A-Z]{2}))/,
      '$&\n\n',
    ),
};
