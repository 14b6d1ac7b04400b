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
export function setPageOrigin(origin: string, page?: string) {
  if (!page) return origin;
  const [location, sublocation] = origin.split('|');
  return sublocation === undefined
    ? `${origin} | ${NO_SUBLOCATION} | ${page}`
    : `${location} | ${sublocation} | ${page}`;
}
