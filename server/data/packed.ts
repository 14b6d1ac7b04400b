import { deflateRawSync, inflateRawSync } from 'node:zlib';

const MIN_COMPRESSED_LENGTH = 2000;
const MARK = 'deflated ';

export const pack = (json: string) =>
  json.length < MIN_COMPRESSED_LENGTH ? json : MARK + deflateRawSync(json, { level: 1 }).toString('base64');

export const unpack = (stored: string) =>
  stored.startsWith(MARK) ? inflateRawSync(Buffer.from(stored.slice(MARK.length), 'base64')).toString() : stored;
