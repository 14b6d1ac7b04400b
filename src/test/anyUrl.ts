/** For tests of requests in general: a URL that belongs to no endpoint of the route table. */
export const anyUrl = (url: string) => url as never;
