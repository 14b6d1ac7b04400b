import type { LottieDocument } from './types';

/** Returns the first and last whole frame between `from` and `to`, limited to the frames that the animation has. */
export function frameRange({ ip, op }: LottieDocument, from = ip, to = op): [first: number, last: number] {
  const start = Math.round(ip);
  const end = start + Math.floor(op - ip) - 1;
  const within = (frame: number) => Math.min(Math.max(Math.round(frame), start), end);
  return [within(from), within(to)];
}
