import { get as getPlain } from 'node:http';
import { get as getSecure } from 'node:https';
import { Problem } from '../http/Problem';
import { publicLookup, publicPage } from './publicAddress';

export interface Page {
  /** The URL after redirects. */
  url: string;
  html: string;
}
export type FetchPage = (url: string) => Promise<Page>;

const TIMEOUT_MS = 8000;
/** Enough for the metadata, which is at the start of a page. */
export const MAX_LENGTH = 300_000;
const MAX_REDIRECTS = 4;

/** Decodes a page with the encoding that its header or first meta tags name. Older pages don't use UTF-8. */
function decoded(page: Buffer, type = '') {
  const [, name = 'utf-8'] = /charset\s*=\s*["']?([\w-]+)/i.exec(`${type} ${page.toString('latin1', 0, 1024)}`) ?? [];
  try {
    return new TextDecoder(name).decode(page);
  } catch {
    return page.toString(); // the encoding is unknown
  }
}

/** Sends one request. Returns the page, or the URL that it redirects to. */
const ask = (url: URL) =>
  new Promise<{ html: string; movedTo?: string }>((resolve, reject) => {
    const headers = { accept: 'text/html', 'user-agent': 'Mozilla/5.0 (compatible; Korvanta link previews)' };
    const signal = AbortSignal.timeout(TIMEOUT_MS);
    const get = url.protocol === 'https:' ? getSecure : getPlain;
    get(url, { headers, signal, lookup: publicLookup }, (response) => {
      const { statusCode = 0, headers: answered } = response;
      if (statusCode >= 300 && statusCode < 400 && answered.location) {
        response.destroy();
        return resolve({ html: '', movedTo: answered.location });
      }
      // The title of an error page, such as "Access denied", says nothing about the link.
      if (statusCode >= 400) {
        response.destroy();
        return reject(new Error(`The page answered ${statusCode}.`));
      }
      const parts: Buffer[] = [];
      let size = 0;
      response.on('error', reject);
      response.on('data', (part: Buffer) => {
        parts.push(part);
        size += part.length;
        if (size > MAX_LENGTH) response.destroy();
      });
      return response.on('close', () => resolve({ html: decoded(Buffer.concat(parts), answered['content-type']) }));
    }).on('error', reject);
  });

/** Fetches a public web page. Also checks the URL of each redirect. Rejects if the site responds with an error. */
export const fetchPage: FetchPage = async (address) => {
  let url = publicPage(address);
  for (let step = 0; step <= MAX_REDIRECTS; step += 1) {
    const { html, movedTo } = await ask(url);
    if (!movedTo) return { url: url.href, html };
    url = publicPage(movedTo, url.href);
  }
  throw new Problem('This page leads round in circles.');
};
