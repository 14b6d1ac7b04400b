export type RouteValue = string | number | boolean | null | undefined;
type RouteValues = Record<string, RouteValue>;

/** Replaces unpaired surrogates, on which `encodeURI` would throw. */
const wellFormed = (text: string) =>
  text.replace(/([\uD800-\uDBFF][\uDC00-\uDFFF])|[\uD800-\uDFFF]/g, (_, pair?: string) => pair ?? '\uFFFD');

const escape = (text: string, special: RegExp) =>
  encodeURI(wellFormed(text)).replace(special, (sign) => encodeURIComponent(sign));

/**
 * Escapes a value in a path. A missing value, "." and ".." would lead to another endpoint, even if escaped. For these,
 * returns "..", because `CoreService` refuses to send such URLs.
 */
const inPath = (value: RouteValue) => {
  const text = String(value ?? '');
  return text === '' || text === '.' ? '..' : escape(text, /[/?#]/g);
};

export const inQuery = (value: RouteValue) => escape(String(value ?? ''), /[&#+]/g);

export function fillRoute(template: string, values: RouteValues = {}) {
  const query = template.indexOf('?');
  return template.replace(/:([A-Za-z]\w*)/g, (_, name: string, at: number) =>
    query >= 0 && at > query ? inQuery(values[name]) : inPath(values[name]),
  );
}
