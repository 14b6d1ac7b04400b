import { type Token, Tokenizer, TokenizerMode } from 'parse5';
import { MAX_LENGTH, type Page } from './fetchPage';

/** Elements whose content is text, even if it looks like tags. */
const TEXTS: Record<string, Tokenizer['state']> = {
  title: TokenizerMode.RCDATA,
  textarea: TokenizerMode.RCDATA,
  style: TokenizerMode.RAWTEXT,
  script: TokenizerMode.SCRIPT_DATA,
};

/** Reads the title and meta tags. Uses only a tokenizer, because parsing the whole page could take a long time. */
function read(html: string) {
  const facts = new Map<string, string>();
  let title = '';
  let isInTitle = false;
  const add = ({ chars }: Token.CharacterToken) => void (isInTitle && (title += chars));
  const ignore = () => {};
  const tokenizer: Tokenizer = new Tokenizer(
    {},
    {
      onStartTag({ tagName, attrs }) {
        tokenizer.state = TEXTS[tagName] ?? tokenizer.state;
        isInTitle = tagName === 'title' && !title;
        if (tagName !== 'meta') return;
        const { property, name, content } = Object.fromEntries(attrs.map((one) => [one.name, one.value.trim()]));
        const key = (property ?? name ?? '').toLowerCase();
        if (content && !facts.has(key)) facts.set(key, content);
      },
      onEndTag: () => void (isInTitle = false),
      onCharacter: add,
      onWhitespaceCharacter: add,
      onNullCharacter: ignore,
      onComment: ignore,
      onDoctype: ignore,
      onEof: ignore,
    },
  );
  tokenizer.write(html.slice(0, MAX_LENGTH), true);
  return { facts, title: title.trim().replace(/\s+/g, ' ') };
}

/** Returns a picture's URL. On a secure page, uses HTTPS, which iPhones need and nearly all servers offer. */
function pictureAt(address: string, page: string) {
  const url = new URL(address, page);
  if (page.startsWith('https:') && url.protocol === 'http:' && !url.port) url.protocol = 'https:';
  return url.href;
}

/** Returns the data for a link preview: the page's own preview data, or else its title and description. */
export function previewOf({ url, html }: Page) {
  const { facts, title } = read(html);
  const description = facts.get('og:description') ?? facts.get('description');
  const picture = facts.get('og:image') ?? facts.get('twitter:image');
  return {
    ogTitle: facts.get('og:title') || title || new URL(url).hostname,
    ogUrl: url,
    ...(description && { ogDescription: description }),
    ...(picture && URL.canParse(picture, url) && { ogImage: { url: pictureAt(picture, url) } }),
  };
}
