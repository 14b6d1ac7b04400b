import type { BrowserContext } from 'playwright-core';

/**
 * The local time at which each run starts. It is fixed because the Today screen changes daily. To try another time, set
 * the environment variable `BEGIN`.
 */
const BEGIN = process.env.BEGIN ?? '2026-12-15T15:00';

/**
 * Shifts `Date` by `ms` milliseconds. `setClock` also injects this function's source into pages, so it must not use
 * anything else from this file.
 */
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

/** Sets the clock of all pages to the server's. Defines `__name`, because tsx inserts calls to it into `moveClock`. */
export const setClock = (context: BrowserContext) =>
  context.addInitScript({ content: `{ const __name = (value) => value; (${moveClock})(${offset}); }` });
