import type { ResponseOf } from '@/api/endpoints';
import type { Exact } from '@/api/Exact';
import type { Endpoints } from '@/api/routes/sharedRoutes';
import type { Routes } from './Call';

type Answer<Handler> = Handler extends (...args: never[]) => infer Response ? Awaited<Response> : never;
type Answering<Response> = (...args: never[]) => Response | Promise<Response>;

/** Declares handlers. The compiler rejects responses with fields that the endpoint doesn't declare. */
export const family = <Given extends Routes>(
  routes: Given & {
    [Name in keyof Given]: Name extends keyof Endpoints
      ? Answering<Exact<Answer<Given[Name]>, ResponseOf<Endpoints[Name]>>>
      : never;
  },
): Routes => routes;
