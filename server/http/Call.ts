import type { BodyOf, Method, QueryOf, ResponseOf, TemplateQueryName, ValueName } from '@/api/endpoints';
import type { Endpoints } from '@/api/routes/sharedRoutes';
import type { UserRecord } from '../data/types';
import type { VisibleWorld } from '../records/visible';
import type { Service } from '../Service';
import { Problem } from './Problem';

export type Fields = Record<string, unknown>;

/** One request, as a route's function sees it. */
export interface Call<Params = Record<string, string>> {
  service: Service;
  params: Params;
  /** What both hold depends on the endpoint: `CallTo` tells. */
  query: object;
  /** The JSON body; an empty record when there is none. */
  body: object;
  /** The body as it came, for uploads. */
  raw: Buffer;
  headers: Record<string, string | string[] | undefined>;
  /** The network that the request comes from. */
  sender: string;
  token: string | null;
  /** The user whom the token belongs to. */
  user: UserRecord | null;
  /** What this user may see. Read other people's records here; `service.world` is for changes. */
  visible: VisibleWorld;
}

type KeyOf<Name> = Name extends `${Method} ${infer Key}` ? Key : never;

/**
 * A request to a declared endpoint. The names of its fields are known, their values are whatever was sent: read them
 * with `http/read`.
 */
export interface CallTo<Name extends keyof Endpoints> extends Omit<
  Call<Record<ValueName<KeyOf<Name>>, string>>,
  'query' | 'body'
> {
  query: { [Value in QueryOf<Endpoints[Name]> | TemplateQueryName<KeyOf<Name>>]?: string };
  body: { [Field in keyof BodyOf<Endpoints[Name]>]?: unknown };
}

/** A request to one of several endpoints. */
export type CallToAny<Name extends keyof Endpoints> = Name extends unknown ? CallTo<Name> : never;

/** Two functions rather than one that returns either, since the compiler then names the field that is wrong. */
type HandlerOf<Name extends keyof Endpoints> =
  | ((call: CallTo<Name>) => ResponseOf<Endpoints[Name]>)
  | ((call: CallTo<Name>) => Promise<ResponseOf<Endpoints[Name]>>);

/** A family of routes. Each is named after its endpoint: "METHOD key", with the key of the app's route table. */
export type Routes = { [Name in keyof Endpoints]?: HandlerOf<Name> };

/** The signed-in user. Whatever ids a request names, it acts for this user only. */
export function me(call: Call): UserRecord {
  if (!call.user) throw new Problem('Please sign in first.', undefined, 401);
  return call.user;
}

/** The signed-in user, for routes that name the user in their path: somebody else's id is refused. */
export function self(call: Call, id = call.params.userId): UserRecord {
  const user = me(call);
  if (id !== user._id) throw new Problem('You can only do this for yourself.');
  return user;
}
