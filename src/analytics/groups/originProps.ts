/**
 * Where the user did something: "Location | Sublocation | Page", or an object with this string and further properties.
 */
export type TrackingOrigin = string | { origin?: string; [property: string]: unknown } | null | undefined;

/** Stands for a missing sublocation, as in "Location | x | Page". */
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

export function originProps(origin: TrackingOrigin): Record<string, unknown> {
  if (typeof origin === 'string') return propsOfText(origin);
  if (!origin) return {};
  const { origin: text, ...others } = origin;
  return { ...propsOfText(text ?? ''), ...others };
}

export function setPageOrigin<T extends string | null | undefined>(origin: T, page?: string): T | string {
  if (!page) return origin;
  const [location, sublocation] = String(origin).split('|');
  return sublocation === undefined
    ? `${origin} | ${NO_SUBLOCATION} | ${page}`
    : `${location} | ${sublocation} | ${page}`;
}

/**
 * Replaces an origin's sublocation, or adds one. If an origin with a sublocation has no page, the result ends in
 * "undefined", which `cleanDiscoverMechanism` removes.
 */
export function setSublocation<T extends string | null | undefined>(origin: T, sublocation?: string): T | string {
  if (!sublocation) return origin;
  const [location, before, page] = String(origin).split('|');
  if (before !== undefined) return `${location} | ${sublocation} | ${page}`;
  return sublocation === NO_SUBLOCATION ? origin : `${origin} | ${sublocation}`;
}

function moveSublocation(origin: TrackingOrigin, location: string) {
  const { Sublocation } = originProps(origin);
  return Sublocation ? `${location} | ${String(Sublocation)}` : location;
}

/** Replaces the location of an origin and removes its page. */
export function replaceParentOrigin(origin: TrackingOrigin, location: string): TrackingOrigin {
  if (typeof origin === 'string') return moveSublocation(origin, location);
  return origin && { ...origin, origin: moveSublocation(origin.origin, location) };
}

/** Removes the placeholders for missing parts from an origin. */
export const cleanDiscoverMechanism = <T>(origin: T) =>
  typeof origin === 'string' ? origin.replaceAll('| x', '').replaceAll('| undefined', '').trim() : origin;
