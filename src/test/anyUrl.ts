/** Returns a URL that isn't in the route table, for general tests of requests. */
export const anyUrl = (url: string) => url as never;
