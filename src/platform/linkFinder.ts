import LinkifyIt from 'linkify-it';

export interface FoundLink {
  type: 'url' | 'email';
  /** The address to open, with its scheme. */
  url: string;
  /** The words in the text, and where they stand. */
  text: string;
  start: number;
  end: number;
}

// Web addresses and e-mail only: others would lead out of the app's control.
const finder = new LinkifyIt({ 'ftp:': null as never, '//': null as never });

/** Finds web and e-mail addresses in what people write. */
export const linkFinder = {
  find: (text: string): FoundLink[] =>
    (finder.match(text) ?? []).map(({ schema, url, raw, index, lastIndex }) => ({
      type: schema === 'mailto:' ? 'email' : 'url',
      url,
      text: raw,
      start: index,
      end: lastIndex,
    })),
};
