import { Config, type RouteKey } from './Config';
import { fillRoute, inQuery, type RouteValues } from './fillRoute';

/** Adds query values to an address. One that is undefined is left out, null is sent as an empty text. */
export function withQuery(url: string, query: RouteValues = {}) {
  const pairs = Object.entries(query).filter(([, value]) => value !== undefined);
  const text = pairs.map(([name, value]) => `${name}=${inQuery(value)}`).join('&');
  return text ? url + (url.includes('?') ? '&' : '?') + text : url;
}

/** The address of a server call: host, the key's template with its values, and further query values. */
export const route = (key: RouteKey, values?: RouteValues, query?: RouteValues, host = Config.host) =>
  withQuery(host + fillRoute(Config[key], values), query);

/** The address of a call that has no key in the route table. */
export const address = (template: string, values?: RouteValues, query?: RouteValues) =>
  withQuery(Config.host + fillRoute(template, values), query);
