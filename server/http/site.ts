import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';
import { pipeline } from 'node:stream';
import { gzipSync } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.gif': 'image/gif',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.ttf': 'font/ttf',
  '.mp4': 'video/mp4',
};
const PACKED = new Set(['.html', '.js', '.css', '.json', '.svg', '.ttf']);

/** Compressed files by path and modification time, so that each build is compressed only once. */
const packed = new Map<string, Buffer>();

function pack(path: string, time: number) {
  const key = `${path}@${time}`;
  const found = packed.get(key) ?? gzipSync(readFileSync(path));
  if (packed.size > 500) packed.clear();
  packed.set(key, found);
  return found;
}

function page(path: string, settings: Record<string, string>, head: string) {
  const text = JSON.stringify(settings).replaceAll('<', '\\u003c');
  const own = `<head>${head}<script>window.__settings=${text}</script>`;
  return readFileSync(path, 'utf8').replace('<head>', () => own);
}

const NOT_BUILT =
  '<!doctype html><title>Korvanta</title><p>The web app has not been built yet. Run <code>npm start</code>.</p>';

/** Whether the request is for a file rather than a page. Usernames can contain dots too, as in "/profile/mary.lee". */
const isAsset = ({ headers }: IncomingMessage, path: string) =>
  extname(path) in TYPES && !String(headers.accept).includes('text/html');

/** Serves the built web app. Paths that aren't files open the app. */
export function serveSite(
  folder: string,
  settings: Record<string, string>,
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  head = '',
) {
  const root = resolve(folder);
  const wanted = resolve(join(root, path));
  const inside = wanted.startsWith(root + sep) && existsSync(wanted) && statSync(wanted).isFile();
  if (!inside || wanted.endsWith('index.html')) {
    if (!inside && isAsset(request, path)) {
      response.writeHead(404, { 'content-type': 'text/plain' }).end('Not found');
      return;
    }
    const index = join(root, 'index.html');
    response.writeHead(200, {
      'content-type': TYPES['.html'],
      'cache-control': 'no-cache',
      // Prevents clickjacking.
      'content-security-policy': "frame-ancestors 'self'",
      'x-frame-options': 'SAMEORIGIN',
    });
    response.end(existsSync(index) ? page(index, settings, head) : NOT_BUILT);
    return;
  }
  const type = extname(wanted);
  const { mtimeMs, size } = statSync(wanted);
  // The bundler adds a hash of the content to file names.
  const hashed = /[.-][\da-f]{20,}\./.test(wanted);
  const headers: Record<string, string | number> = {
    'content-type': TYPES[type] ?? 'application/octet-stream',
    'cache-control': hashed ? 'public, max-age=31536000, immutable' : 'no-cache',
    'access-control-allow-origin': '*',
  };
  if (PACKED.has(type) && size > 1000) {
    headers.vary = 'accept-encoding';
    const accepted = String(request.headers['accept-encoding']);
    const brotli = `${wanted}.br`;
    // Files without a hash in their name could have an outdated Brotli copy.
    if (hashed && /\bbr\b/.test(accepted) && existsSync(brotli)) {
      response.writeHead(200, { ...headers, 'content-encoding': 'br', 'content-length': statSync(brotli).size });
      pipeline(createReadStream(brotli), response, () => {});
      return;
    }
    if (/\bgzip\b/.test(accepted)) {
      response.writeHead(200, { ...headers, 'content-encoding': 'gzip' }).end(pack(wanted, mtimeMs));
      return;
    }
  }
  response.writeHead(200, { ...headers, 'content-length': size });
  pipeline(createReadStream(wanted), response, () => {}); // ignore errors, because clients may disconnect
}
