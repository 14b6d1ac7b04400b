import type { LottieDocument } from './types';

/** The first and last whole frame to show when asked to play `from` to `to`, both within the document. */
export function frameRange({ ip, op }: LottieDocument, from = ip, to = op): [first: number, last: number] {
  const start = Math.round(ip);
  const end = start + Math.floor(op - ip) - 1;
  const within = (frame: number) => Math.min(Math.max(Math.round(frame), start), end);
  return [within(from), within(to)];
}
