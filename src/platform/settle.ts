/** Rejects if the platform doesn't respond in time. */
export function within<T>(work: Promise<T>, ms = 10_000): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`No answer within ${ms / 1000} s`)), ms);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

/** Always resolves: with the fallback if the platform fails or doesn't respond. */
export async function settle<T>(work: () => Promise<T> | T, fallback: T, ms = 5000): Promise<T> {
  try {
    return await within(Promise.resolve(work()), ms);
  } catch {
    return fallback;
  }
}
