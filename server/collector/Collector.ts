/** One event as the app sent it, with the kind of service that it was meant for. */
export interface Collected {
  channel: string;
  eventId?: string;
  [field: string]: unknown;
}

/** A day of scrolling sends thousands. */
const MOST = 50_000;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  !!value && typeof value === 'object' && !Array.isArray(value);

/** Stands for the outside services that want to know how the app is used: keeps what it is told, in order. */
export class Collector {
  events: Collected[] = [];
  private known = new Set<unknown>();

  /** Takes a batch. An event that came before, because the app never heard the answer, counts once. */
  take(channel: string, events: unknown) {
    for (const event of Array.isArray(events) ? events.filter(isRecord) : []) {
      if (event.eventId && this.known.has(event.eventId)) continue;
      this.known.add(event.eventId);
      this.events.push({ ...event, channel });
    }
    if (this.events.length > MOST) this.events.splice(0, this.events.length - MOST);
  }

  clear() {
    this.events = [];
    this.known.clear();
  }
}
