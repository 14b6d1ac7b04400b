/** Where something happened: "Location | Sublocation | Page", or a record with that text and further properties. */
export type TrackingOrigin = string | { origin?: string; [property: string]: unknown } | null | undefined;

/** Stands for no sublocation where a page follows a bare location. */
const NO_SUBLOCATION = 'x';

function propsOfText(origin: string): Record<string, string> {
  if (!origin) return {};
  if (!origin.includes('|')) return { Location: origin };
  const [location = '', sublocation, page] = origin.split('|');
  return {
    Location: location.trim(),
    ...(sublocation && sublocation.trim() !== NO_SUBLOCATION && { Sublocation: sublocation.trim() }),
    ...(page && { Page: page.trim() }),
  };
}

/** The origin as properties of an event. */
export function originProps(origin: TrackingOrigin): Record<string, unknown> {
  if (typeof origin === 'string') return propsOfText(origin);
  if (!origin) return {};
  const { origin: text, ...others } = origin;
  return { ...propsOfText(text ?? ''), ...others };
}

/** The same place with another page at its end. */
export function setPageOrigin<T extends string | null | undefined>(origin: T, page?: string): T | string {
  if (!page) return origin;
  const [location, sublocation] = String(origin).split('|');
  return sublocation === undefined
    ? `${origin} | ${NO_SUBLOCATION} | ${page}`
    : `${location} | ${sublocation} | ${page}`;
}

/** The same place with another sublocation. Where no page follows, the word "undefined" stands for it. */
export function setSublocation<T extends string | null | undefined>(origin: T, sublocation?: string): T | string {
  if (!sublocation) return origin;
  const [location, before, page] = String(origin).split('|');
  if (before !== undefined) return `${location} | ${sublocation} | ${page}`;
  return sublocation === NO_SUBLOCATION ? origin : `${origin} | ${sublocation}`;
}

/** The sublocation of a place, under a new location. */
function moveSublocation(origin: TrackingOrigin, location: string) {
  const { Sublocation } = originProps(origin);
  return Sublocation ? `${location} | ${String(Sublocation)}` : location;
}

/** The same kind of origin, under a new location. */
export function replaceParentOrigin(origin: TrackingOrigin, location: string): TrackingOrigin {
  if (typeof origin === 'string') return moveSublocation(origin, location);
  return origin && { ...origin, origin: moveSublocation(origin.origin, location) };
}

/** A place without the marks that stand for parts that are not there. */
export const cleanDiscoverMechanism = <T>(origin: T) =>
  typeof origin === 'string' ? origin.replaceAll('| x', '').replaceAll('| undefined', '').trim() : origin;
