import { Config, type RouteKey } from './Config';
import type { QueryName, QueryNameOf, UrlOf, ValueName } from './endpoints';
import { fillRoute, inQuery, type RouteValue } from './fillRoute';

/** Adds values to a URL's query. Skips undefined ones and sends null as an empty string. */
export function withQuery<Address extends string>(
  url: Address,
  query: { [Name in QueryNameOf<Address>]?: RouteValue } = {},
) {
  const pairs = Object.entries<RouteValue>(query).filter(([, value]) => value !== undefined);
  const text = pairs.map(([name, value]) => `${name}=${inQuery(value)}`).join('&');
  return text ? ((url + (url.includes('?') ? '&' : '?') + text) as Address) : url;
}

export const appendTo = <Address extends string>(url: Address, text: string) => (url + text) as Address;

export const route = <Key extends RouteKey>(
  key: Key,
  values?: Record<ValueName<Key>, RouteValue>,
  query?: { [Name in QueryName<Key>]?: RouteValue },
  host = Config.host,
) => withQuery(host + fillRoute(Config[key], values), query) as UrlOf<Key>;
