/** Attribution fields of the link that opened the app. */
export type Opening = Record<string, string>;

/** Returns null on phones, where the attribution service provides these fields. */
export const readOpening = (): Opening | null => null;
