import type { IncomingMessage } from 'node:http';
import { Problem } from '../http/Problem';

/** Tries without a delay. */
const FREE = 10;
const SECOND_MS = 1000;
const MAX_DELAY_MS = 15 * 60_000;
/** A request waits this long for its turn. The app gives up after 30 s. */
const MAX_WAIT_MS = 20_000;
const FORGET_MS = 3_600_000;
/** With more, outdated ones are deleted. */
const MANY = 10_000;

interface Tried {
  count: number;
  /** When the next try may be checked. */
  next: number;
}

/** The network that a request comes from. A household can use any IPv6 address that has its first half. */
export function senderOf({ socket: { remoteAddress = '' } }: IncomingMessage) {
  if (!remoteAddress.includes(':') || remoteAddress.includes('.')) return remoteAddress.replace(/^.*:/, '');
  const [head = [], tail = []] = remoteAddress.split('::').map((part) => part.split(':').filter(Boolean));
  const zeros = Array<string>(Math.max(0, 8 - head.length - tail.length)).fill('0');
  return [...head, ...zeros, ...tail].slice(0, 4).join(':');
}

/**
 * Slows down whoever guesses a password or a code, but not its owner: each sender has delays of its own for each account.
 * After the first tries they double each time.
 */
export class Tries {
  private readonly tried = new Map<string, Tried>();

  /**
   * Waits for the sender's turn. Throws if that is too far off. Counts the try before its outcome is known, or many sent
   * at once would all get through.
   */
  async begin(sender: string, account: string) {
    const now = Date.now();
    const name = `${sender} ${account}`;
    const before = this.tried.get(name);
    const { count, next } = before && before.next > now - FORGET_MS ? before : { count: 0, next: now };
    const turn = Math.max(next, now);
    const wait = turn - now;
    if (wait > MAX_WAIT_MS) throw new Problem(`Too many tries. Please wait ${inWords(wait)} and try again.`);
    const delay = count < FREE - 1 ? 0 : Math.min(SECOND_MS * 2 ** (count + 1 - FREE), MAX_DELAY_MS);
    this.tried.set(name, { count: count + 1, next: turn + delay });
    if (this.tried.size > MANY) this.forget(now);
    if (wait) await new Promise((resolve) => setTimeout(resolve, wait).unref());
  }

  /** Call after a right password or code. */
  clear(sender: string, account: string) {
    this.tried.delete(`${sender} ${account}`);
  }

  private forget(now: number) {
    for (const [name, { next }] of this.tried) if (next < now - FORGET_MS) this.tried.delete(name);
  }
}

const inWords = (ms: number) => {
  const seconds = Math.ceil(ms / 1000);
  return seconds < 90 ? `${seconds} seconds` : `${Math.ceil(seconds / 60)} minutes`;
};
