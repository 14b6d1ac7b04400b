/** Repeats `read` for up to 5 s until it returns the expected value. */
export async function until<T>(read: () => T | Promise<T>, expected: T) {
  for (const end = Date.now() + 5000; Date.now() < end; await new Promise((resolve) => setTimeout(resolve, 50))) {
    if (JSON.stringify(await read()) === JSON.stringify(expected)) return;
  }
  expect(await read()).toEqual(expected);
}
