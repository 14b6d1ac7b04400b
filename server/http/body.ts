import type { IncomingMessage } from 'node:http';
import type { Fields } from './Call';
import { withoutHost } from './ownAddress';
import { Problem } from './Problem';
import { record } from './read';

/** Enough for large pictures. */
const MAX_BYTES = 20_000_000;
const MAX_JSON_LENGTH = 2_000_000;
const MAX_DEPTH = 20;
const MAX_TEXT_LENGTH = 20_000;

/** Above this size, the connection is closed. */
const MAX_UNREAD_BYTES = 10 * MAX_BYTES;

/** Reads the whole body, even if it is too large, because a client that is still sending doesn't read the response. */
export async function readBody(request: IncomingMessage) {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length;
    if (size > MAX_UNREAD_BYTES) request.destroy();
    if (size > MAX_BYTES) parts.length = 0;
    else parts.push(part);
  }
  if (size > MAX_BYTES) throw new Problem('This is too large to send.');
  return Buffer.concat(parts);
}

/** Rejects deeply nested values, very long strings and keys that would change an object's prototype. */
function checkValue(value: unknown, mostLetters: number, depth = 0) {
  if (typeof value === 'string' && value.length > mostLetters) throw new Problem('This is too long to send.');
  if (!value || typeof value !== 'object') return;
  if (depth === MAX_DEPTH || Object.hasOwn(value, '__proto__')) throw new Problem('The request could not be read.');
  for (const member of Object.values(value)) checkValue(member, mostLetters, depth + 1);
}

export function readJson(text: string, mostLetters = MAX_TEXT_LENGTH): unknown {
  let value: unknown;
  try {
    value = JSON.parse(text);
  } catch {
    throw new Problem('The request could not be read.');
  }
  checkValue(value, mostLetters);
  return value;
}

export function parseJson(raw: Buffer, type = '', origin = ''): Fields {
  if (raw.length === 0 || !type.includes('json')) return {};
  if (raw.length > MAX_JSON_LENGTH) throw new Problem('This is too long to send.');
  return record(readJson(withoutHost(raw.toString('utf8'), origin)));
}
