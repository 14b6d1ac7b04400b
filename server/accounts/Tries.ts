import type { IncomingMessage } from 'node:http';
import { CODES, Problem } from '../http/Problem';

const FREE_TRIES = 10;
const SECOND_MS = 1000;
const MAX_DELAY_MS = 15 * 60_000;
/** Maximum time that a request waits. The app gives up after 30 s. */
const MAX_WAIT_MS = 20_000;
const RESET_AFTER_MS = 3_600_000;
/** Above this number, outdated entries are deleted. */
const MAX_ENTRIES = 10_000;

interface Tried {
  count: number;
  /** Timestamp from which the next attempt is allowed. */
  next: number;
}

/**
 * Returns the sender's IPv4 address, or the first half of their IPv6 address, which the devices in a household usually
 * share.
 */
export function senderOf({ socket: { remoteAddress = '' } }: IncomingMessage) {
  if (!remoteAddress.includes(':') || remoteAddress.includes('.')) return remoteAddress.replace(/^.*:/, '');
  const [head = [], tail = []] = remoteAddress.split('::').map((part) => part.split(':').filter(Boolean));
  const zeros = Array<string>(Math.max(0, 8 - head.length - tail.length)).fill('0');
  return [...head, ...zeros, ...tail].slice(0, 4).join(':');
}

/**
 * Slows down attempts to guess passwords and codes. Each sender has a separate delay for each account, so that
 * attackers can't lock out the owner. The delay doubles with each attempt after the first ten.
 */
export class Tries {
  private readonly tried = new Map<string, Tried>();

  /**
   * Waits until the sender may try again, or throws if that takes too long. Counts the attempt before its outcome is
   * known, so that simultaneous attempts can't bypass the delay.
   */
  async begin(sender: string, account: string) {
    const now = Date.now();
    const name = `${sender} ${account}`;
    const before = this.tried.get(name);
    const { count, next } = before && before.next > now - RESET_AFTER_MS ? before : { count: 0, next: now };
    const turn = Math.max(next, now);
    const wait = turn - now;
    if (wait > MAX_WAIT_MS)
      throw new Problem(`Too many tries. Please wait ${inWords(wait)} and try again.`, CODES.tooManyTries);
    const delay = count < FREE_TRIES - 1 ? 0 : Math.min(SECOND_MS * 2 ** (count + 1 - FREE_TRIES), MAX_DELAY_MS);
    this.tried.set(name, { count: count + 1, next: turn + delay });
    if (this.tried.size > MAX_ENTRIES) this.forget(now);
    if (wait) await new Promise((resolve) => setTimeout(resolve, wait).unref());
  }

  /** Resets the delay. Call it after a correct password or code. */
  clear(sender: string, account: string) {
    this.tried.delete(`${sender} ${account}`);
  }

  private forget(now: number) {
    for (const [name, { next }] of this.tried) if (next < now - RESET_AFTER_MS) this.tried.delete(name);
  }
}

const inWords = (ms: number) => {
  const seconds = Math.ceil(ms / 1000);
  return seconds < 90 ? `${seconds} seconds` : `${Math.ceil(seconds / 60)} minutes`;
};
