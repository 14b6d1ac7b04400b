import type { BrowserContext } from 'playwright-core';

/** Each run starts at this local time, because Today changes daily. Override it with `BEGIN`. */
const BEGIN = process.env.BEGIN ?? '2026-12-15T15:00';

/** Shifts `Date`. Must not use anything else from this file, because it is sent to pages as text. */
function moveClock(ms: number) {
  globalThis.Date = new Proxy(Date, {
    apply: (Clock) => new Clock(Clock.now() + ms).toString(),
    construct: (Clock, given, made) => Reflect.construct(Clock, given.length ? given : [Clock.now() + ms], made),
    get: (Clock, name) => (name === 'now' ? () => Clock.now() + ms : Reflect.get(Clock, name)),
  });
}

const offset = Date.parse(BEGIN) - Date.now();
if (Number.isNaN(offset)) throw new Error(`BEGIN is not a time: ${BEGIN}`);

// The server runs in this process, so this shifts its clock.
moveClock(offset);

/** Sets the clock of all pages to the server's. Defines `__name`, because tsx adds calls to it. */
export const setClock = (context: BrowserContext) =>
  context.addInitScript({ content: `{ const __name = (value) => value; (${moveClock})(${offset}); }` });
