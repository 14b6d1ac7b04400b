import { createReadStream, existsSync, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { basename, join } from 'node:path';
import { pipeline } from 'node:stream';
import { CLIPS } from '../pictures/trailers';

/** Serves trailers, including byte ranges, which players need for seeking. */
export function answerClip(request: IncomingMessage, response: ServerResponse, path: string) {
  const file = join(CLIPS, basename(path));
  if (!path.endsWith('.mp4') || !existsSync(file)) {
    response.writeHead(404, { 'content-type': 'text/plain' }).end('There is no such clip.');
    return;
  }
  const { size } = statSync(file);
  const headers = {
    'content-type': 'video/mp4',
    'accept-ranges': 'bytes',
    'access-control-allow-origin': '*',
    'cache-control': 'public, max-age=86400',
  };
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  const start = Number(from ?? 0);
  const end = Math.min(to ? Number(to) : size - 1, size - 1);
  if (start > end) {
    response.writeHead(416, { 'content-range': `bytes */${size}` }).end();
    return;
  }
  const part = from === undefined ? {} : { 'content-range': `bytes ${start}-${end}/${size}` };
  response.writeHead(from === undefined ? 200 : 206, { ...headers, ...part, 'content-length': end - start + 1 });
  if (request.method === 'HEAD') response.end();
  else pipeline(createReadStream(file, { start, end }), response, () => {}); // clients may disconnect
}
