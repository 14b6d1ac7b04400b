/** Maximum number of people that the server accepts in one request. */
const MAX_PEOPLE = 2000;

/** Splits a long list into batches, one for each request. An empty list results in one empty batch. */
export const batchesOf = <T>(all: readonly T[]): T[][] =>
  Array.from({ length: Math.ceil(all.length / MAX_PEOPLE) || 1 }, (_, at) =>
    all.slice(at * MAX_PEOPLE, (at + 1) * MAX_PEOPLE),
  );
