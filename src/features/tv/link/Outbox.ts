/** Pause after each message. Messages have no separator, and the network may merge those sent in quick succession. */
const MESSAGE_INTERVAL_MS = 200;
/** Older unsent messages are discarded. */
const MAX_AGE_MS = 60_000;

interface Outgoing {
  text: string;
  /** Id of the device that the message is for. */
  to?: string;
  since: number;
  done?(error?: Error | null): void;
}

type Write = (text: string) => Promise<void>;

/**
 * Queue of messages to the connected device. Unsent messages are kept when the connection ends, and sent if the same
 * device reconnects within a minute.
 */
export class Outbox {
  private queue: Outgoing[] = [];
  private sending: Outgoing | null = null;
  private write: Write | null = null;

  get isOpen() {
    return this.write !== null;
  }

  /** Call when a device has connected. Discards messages that are too old or for another device. */
  open(write: Write, to?: string) {
    this.write = write;
    const oldest = Date.now() - MAX_AGE_MS;
    const isWanted = (one: Outgoing) => one.to === to && one.since > oldest;
    for (const one of this.queue) if (!isWanted(one)) one.done?.(new Error('The television has gone.'));
    this.queue = this.queue.filter(isWanted);
    void this.sendNext();
  }

  add(text: string, to?: string, done?: Outgoing['done']) {
    this.queue.push({ text, to, since: Date.now(), done });
    void this.sendNext();
  }

  /** Call when the connection has ended. The message in progress is queued again, since it may not have arrived. */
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
      await new Promise((resolve) => setTimeout(resolve, MESSAGE_INTERVAL_MS));
    } catch {
      return; // `close` will requeue the message
    }
    if (this.write !== write) return; // `close` has requeued the message
    this.sending = null;
    next.done?.(null);
    void this.sendNext();
  }
}
