import type { Endpoints, sharedRoutes } from './routes/sharedRoutes';

/** What an endpoint takes besides the values in its path, and the fields of its response. */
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
/** Stands for the endpoints that aren't declared yet: they take and return anything. */
export interface Undeclared {
  response?: never;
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
export type BodyOf<E> = E extends { body: infer Body } ? Body : E extends Endpoint ? Record<string, never> : unknown;
export type ResponseOf<E, Default = never> = E extends Endpoint ? E['response'] : Default;

type Until<Text extends string, End extends string> = Text extends `${infer Start}${End}${string}` ? Start : Text;
type Placeholder<Template> = Template extends `${string}:${infer Rest}`
  ? Until<Until<Until<Rest, '/'>, '?'>, '&'> | Placeholder<Rest>
  : never;
/** Names of the `:name` placeholders in a route's template. */
export type ValueName<Key> = Key extends keyof typeof sharedRoutes ? Placeholder<(typeof sharedRoutes)[Key]> : string;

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
type IsDeclared<Key> = keyof ByMethod<Key> extends never ? false : true;

/** Names of the query values that a route takes, with any method. */
export type QueryName<Key> = IsDeclared<Key> extends true ? QueryOf<ByMethod<Key>[keyof ByMethod<Key>]> : string;

declare const endpoints: unique symbol;
/** A string whose type tells which endpoints have this URL, so that `request` can check what is sent and read. */
export type Url<Declared> = string & { readonly [endpoints]?: Declared };
export type UrlOf<Key> = IsDeclared<Key> extends true ? Url<ByMethod<Key>> : string;
