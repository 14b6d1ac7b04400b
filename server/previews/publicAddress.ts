import { lookup } from 'node:dns';
import { BlockList, isIP, type LookupFunction } from 'node:net';
import { Problem } from '../http/Problem';

const NOT_PUBLIC: [network: string, bits: number, family: 'ipv4' | 'ipv6'][] = [
  ['0.0.0.0', 8, 'ipv4'],
  ['10.0.0.0', 8, 'ipv4'],
  ['100.64.0.0', 10, 'ipv4'],
  ['127.0.0.0', 8, 'ipv4'],
  ['169.254.0.0', 16, 'ipv4'],
  ['172.16.0.0', 12, 'ipv4'],
  ['192.0.0.0', 24, 'ipv4'],
  ['192.168.0.0', 16, 'ipv4'],
  ['198.18.0.0', 15, 'ipv4'],
  ['224.0.0.0', 3, 'ipv4'],
  ['::', 127, 'ipv6'],
  ['64:ff9b::', 96, 'ipv6'],
  ['2002::', 16, 'ipv6'],
  ['fc00::', 7, 'ipv6'],
  ['fe80::', 10, 'ipv6'],
  ['ff00::', 8, 'ipv6'],
];
const closed = new BlockList();
for (const [network, bits, family] of NOT_PUBLIC) closed.addSubnet(network, bits, family);

/** Whether an IP address is public. Recognizes IPv4 addresses in IPv6 notation. */
export function isPublic(address: string) {
  const family = isIP(address);
  return family > 0 && !closed.check(address, family === 6 ? 'ipv6' : 'ipv4');
}

const REFUSED = 'Only public web pages can be previewed.';

/** Parses the URL of a web page. Throws if it can't be public. `publicLookup` checks host names when connecting. */
export function publicPage(text: string, base?: string) {
  const url = URL.canParse(text, base) ? new URL(text, base) : undefined;
  const host = url?.hostname.replace(/^\[|\]$/g, '') ?? '';
  if (!url || !/^https?:$/.test(url.protocol) || url.username || (isIP(host) && !isPublic(host)))
    throw new Problem(REFUSED);
  return url;
}

/** Resolves a host name for a connection. Checks the address here, so that it can't change between check and use. */
export const publicLookup: LookupFunction = (host, options, done) =>
  lookup(host, { ...options, all: true }, (error, found) => {
    const first = found?.[0];
    if (error || !first) return done(error ?? new Error(REFUSED), '');
    if (!found.every(({ address }) => isPublic(address))) return done(new Error(REFUSED), '');
    return options.all ? done(null, found) : done(null, first.address, first.family);
  });
