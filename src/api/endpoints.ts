import type { Endpoints, sharedRoutes } from './routes/sharedRoutes';

/**
 * An endpoint's query values, body and response. The values in its path aren't declared here, because their names are
 * in the route's template.
 */
export interface Endpoint {
  /** Names of the query values. All are optional. */
  query?: string;
  body?: object;
  response: object;
}
/** An endpoint whose response only says that the request has succeeded. */
export interface Confirmed {
  response: { success: boolean };
}

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** Declares endpoints by method and key. The compiler rejects keys that aren't in the route table. */
export type EndpointsOf<
  Routes extends Record<string, string>,
  Declared extends { [Name in `${Method} ${keyof Routes & string}`]?: Endpoint } & {
    [Name in keyof Declared]: Name extends `${Method} ${keyof Routes & string}` ? Endpoint : never;
  },
> = Declared;

export type QueryOf<E> = E extends { query: infer Name extends string } ? Name : never;
export type BodyOf<E> = E extends { body: infer Body } ? Body : Record<string, never>;
export type ResponseOf<E extends Endpoint> = E['response'];

type Until<Text extends string, End extends string> = Text extends `${infer Start}${End}${string}` ? Start : Text;
type Placeholder<Template> = Template extends `${string}:${infer Rest}`
  ? Until<Until<Until<Rest, '/'>, '?'>, '&'> | Placeholder<Rest>
  : never;
/** Names of the `:name` placeholders in a route's template. */
export type ValueName<Key> = Key extends keyof typeof sharedRoutes ? Placeholder<(typeof sharedRoutes)[Key]> : never;

type NamesIn<Query> = Query extends `${infer Name}=${string}&${infer Rest}`
  ? Name | NamesIn<Rest>
  : Query extends `${infer Name}=${string}`
    ? Name
    : never;
/** Names of the query values that a route's template already contains. */
export type TemplateQueryName<Key> = Key extends keyof typeof sharedRoutes
  ? (typeof sharedRoutes)[Key] extends `${string}?${infer Query}`
    ? NamesIn<Query>
    : never
  : never;

/** A route's declared endpoints, such as `{ GET: …, PUT: … }`. */
type ByMethod<Key> = {
  [M in Method as `${M} ${Key & string}` extends keyof Endpoints ? M : never]: Endpoints[`${M} ${Key & string}` &
    keyof Endpoints];
};
/** Names of the query values that a route takes, with any method. */
export type QueryName<Key> = QueryOf<ByMethod<Key>[keyof ByMethod<Key>]>;

declare const endpoints: unique symbol;
/** A string whose type tells which endpoints have this URL, so that `request` can check what is sent and read. */
export type Url<Declared> = string & { readonly [endpoints]: Declared };
export type UrlOf<Key> = Url<ByMethod<Key>>;
/** Names of the query values that a URL takes. Undeclared URLs take any. */
export type QueryNameOf<Address> = Address extends Url<infer Declared> ? QueryOf<Declared[keyof Declared]> : string;
