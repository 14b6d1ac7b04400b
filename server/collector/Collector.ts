export interface Collected {
  channel: string;
  eventId?: string;
  [field: string]: unknown;
}

/** Maximum number of stored events. A day of scrolling sends thousands. */
const MAX_EVENTS = 50_000;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  !!value && typeof value === 'object' && !Array.isArray(value);

/** Stands in for the external analytics services. */
export class Collector {
  events: Collected[] = [];
  private known = new Set<unknown>();

  take(channel: string, events: unknown) {
    for (const event of Array.isArray(events) ? events.filter(isRecord) : []) {
      if (event.eventId && this.known.has(event.eventId)) continue;
      this.known.add(event.eventId);
      this.events.push({ ...event, channel });
    }
    if (this.events.length > MAX_EVENTS) this.events.splice(0, this.events.length - MAX_EVENTS);
  }

  clear() {
    this.events = [];
    this.known.clear();
  }
}
