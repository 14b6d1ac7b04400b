const SENTENCES = 3;

/** Long descriptions come without paragraphs: these make some. */
export const paragraphs = {
  /** A blank line after every third full stop of a line. */
  splitTextIntoParagraphs(text: string) {
    let stops = 0;
    return text.replace(/[.\n\r]/g, (mark) => {
      stops = mark === '.' ? stops + 1 : 0;
      return stops > 0 && stops % SENTENCES === 0 ? `${mark}\n\n` : mark;
    });
  },

  /** Three blanks and more were a line break before a catalogue took it out. */
  replaceMultipleWhitespaceWithLinebreaks: (text: string) => text.replace(/\s{3,}/g, '\n\n'),

  /** A blank line after a heading: words in capitals that open the text. */
  splitCapitalizedText: (text: string) => text.replace(/^[A-Z0-9,]{2,}\b/, '$&\n\n'),
};
