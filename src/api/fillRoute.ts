export type RouteValue = string | number | boolean | null | undefined;
export type RouteValues = Record<string, RouteValue>;

/** Half a character can't be written into an address; it becomes the usual question mark. */
const wellFormed = (text: string) =>
  text.replace(/([\uD800-\uDBFF][\uDC00-\uDFFF])|[\uD800-\uDFFF]/g, (_, pair?: string) => pair ?? '\uFFFD');

const escape = (text: string, special: RegExp) =>
  encodeURI(wellFormed(text)).replace(special, (sign) => encodeURIComponent(sign));

/**
 * A value that is missing, "." or ".." would make the address mean another place, and no escape prevents that.
 * It is written as "..", which the request path refuses to send.
 */
const inPath = (value: RouteValue) => {
  const text = String(value ?? '');
  return text === '' || text === '.' ? '..' : escape(text, /[/?#]/g);
};

/** Escapes a value of a query. A missing one is empty. */
export const inQuery = (value: RouteValue) => escape(String(value ?? ''), /[&#+]/g);

/** Writes the values into a template's ":name" places, each escaped once; a value is never searched for places. */
export function fillRoute(template: string, values: RouteValues = {}) {
  const query = template.indexOf('?');
  return template.replace(/:([A-Za-z]\w*)/g, (_, name: string, at: number) =>
    query >= 0 && at > query ? inQuery(values[name]) : inPath(values[name]),
  );
}
