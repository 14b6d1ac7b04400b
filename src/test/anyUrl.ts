/** Lets tests of `request` use a URL that isn't in the route table. */
export const anyUrl = (url: string) => url as never;
