/** Messages have nothing between them: with less of a pause the network would join them into one. */
const PAUSE_MS = 200;
/** Nobody still waits for what they sent to a television longer ago. */
const KEPT_MS = 60_000;

interface Outgoing {
  text: string;
  /** The television that it is for; an invitation is for whoever answers. */
  to?: string;
  since: number;
  done?(error?: Error | null): void;
}

type Write = (text: string) => Promise<void>;

/**
 * What is on its way to the other end, one message at a time. What a connection takes along when it ends is sent again
 * over the next one, to the same television and within a minute.
 */
export class Outbox {
  private queue: Outgoing[] = [];
  private sending: Outgoing | null = null;
  private write: Write | null = null;

  get isOpen() {
    return this.write !== null;
  }

  /** The other end is there and listens. What waits for somebody else is dropped. */
  open(write: Write, to?: string) {
    this.write = write;
    const oldest = Date.now() - KEPT_MS;
    const isWanted = (one: Outgoing) => one.to === to && one.since > oldest;
    for (const one of this.queue) if (!isWanted(one)) one.done?.(new Error('The television has gone.'));
    this.queue = this.queue.filter(isWanted);
    void this.sendNext();
  }

  add(text: string, to?: string, done?: Outgoing['done']) {
    this.queue.push({ text, to, since: Date.now(), done });
    void this.sendNext();
  }

  /** The connection has ended: whatever was being written may not have arrived. */
  close() {
    this.write = null;
    if (this.sending) this.queue.unshift(this.sending);
    this.sending = null;
  }

  empty() {
    this.close();
    for (const { done } of this.queue.splice(0)) done?.(new Error('The link to the television has ended.'));
  }

  private async sendNext() {
    const { write } = this;
    if (!write || this.sending) return;
    const next = this.queue.shift();
    if (!next) return;
    this.sending = next;
    try {
      await write(next.text);
      await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
    } catch {
      return; // the end of the connection follows, and puts it back
    }
    if (this.write !== write) return; // it has been put back already
    this.sending = null;
    next.done?.(null);
    void this.sendNext();
  }
}
