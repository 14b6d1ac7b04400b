import type { BodyOf, Method, QueryOf, ResponseOf, TemplateQueryName, ValueName } from '@/api/endpoints';
import type { Endpoints } from '@/api/routes/sharedRoutes';
import type { UserRecord } from '../data/types';
import type { VisibleWorld } from '../records/visible';
import type { Service } from '../Service';
import { Problem } from './Problem';

export type Fields = Record<string, unknown>;

export interface Call<Params = Record<string, string>> {
  service: Service;
  params: Params;
  /** The exact types of `query` and `body` depend on the endpoint; see `CallTo`. */
  query: object;
  /** The JSON body, or an empty object. */
  body: object;
  /** The unparsed body, for uploads. */
  raw: Buffer;
  headers: Record<string, string | string[] | undefined>;
  /** Identifies where the request comes from; see `senderOf`. */
  sender: string;
  token: string | null;
  user: UserRecord | null;
  /** The records that this user may see. Read other users' records here; use `service.world` only for changes. */
  visible: VisibleWorld;
}

type KeyOf<Name> = Name extends `${Method} ${infer Key}` ? Key : never;

/**
 * A request to a declared endpoint. The compiler knows the names of its fields, but their values are unchecked: read
 * them with the functions in `http/read`.
 */
export interface CallTo<Name extends keyof Endpoints> extends Omit<
  Call<Record<ValueName<KeyOf<Name>>, string>>,
  'query' | 'body'
> {
  query: { [Value in QueryOf<Endpoints[Name]> | TemplateQueryName<KeyOf<Name>>]?: string };
  body: { [Field in keyof BodyOf<Endpoints[Name]>]?: unknown };
}

export type CallToAny<Name extends keyof Endpoints> = Name extends unknown ? CallTo<Name> : never;

/** Two function types, not one that returns a union, so that compiler errors name the offending field. */
type HandlerOf<Name extends keyof Endpoints> =
  | ((call: CallTo<Name>) => ResponseOf<Endpoints[Name]>)
  | ((call: CallTo<Name>) => Promise<ResponseOf<Endpoints[Name]>>);

/** Handlers by endpoint, such as "GET listByIdPath". */
export type Routes = { [Name in keyof Endpoints]?: HandlerOf<Name> };

/** Returns the signed-in user. Act only for this user, whatever ids the request contains. */
export function me(call: Call): UserRecord {
  if (!call.user) throw new Problem('Please sign in first.', undefined, 401);
  return call.user;
}

/** Returns the signed-in user for routes with a user id in their path. Throws if the id belongs to another user. */
export function self(call: Call, id = call.params.userId): UserRecord {
  const user = me(call);
  if (id !== user._id) throw new Problem('You can only do this for yourself.');
  return user;
}
