import type { IncomingMessage } from 'node:http';
import type { Fields } from './Call';
import { withoutHost } from './ownAddress';
import { Problem } from './Problem';
import { record } from './read';

const MOST_BYTES = 20_000_000;

/** Reads the whole body; one that is too large is refused. */
export async function readBody(request: IncomingMessage) {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length;
    if (size > MOST_BYTES) throw new Problem('This is too large to send.');
    parts.push(part);
  }
  return Buffer.concat(parts);
}

export function parseJson(raw: Buffer, type = '', origin = ''): Fields {
  if (raw.length === 0 || !type.includes('json')) return {};
  try {
    return record(JSON.parse(withoutHost(raw.toString('utf8'), origin)));
  } catch {
    throw new Problem('The request could not be read.');
  }
}
