import type { BrowserContext } from 'playwright-core';

/** When each run begins, in local time: Today deals other titles each day. `BEGIN` chooses another time. */
const BEGIN = process.env.BEGIN ?? '2026-12-15T15:00';

/** Sent to pages as text, so it uses nothing from this file. */
function moveClock(ms: number) {
  globalThis.Date = new Proxy(Date, {
    apply: (Clock) => new Clock(Clock.now() + ms).toString(),
    construct: (Clock, given, made) => Reflect.construct(Clock, given.length ? given : [Clock.now() + ms], made),
    get: (Clock, name) => (name === 'now' ? () => Clock.now() + ms : Reflect.get(Clock, name)),
  });
}

const offset = Date.parse(BEGIN) - Date.now();
if (Number.isNaN(offset)) throw new Error(`BEGIN is not a time: ${BEGIN}`);

// The service runs in this process.
moveClock(offset);

/** Sets the clock of all pages to that of the service. tsx wraps functions in a helper of its own, `__name`. */
export const setClock = (context: BrowserContext) =>
  context.addInitScript({ content: `{ const __name = (value) => value; (${moveClock})(${offset}); }` });
