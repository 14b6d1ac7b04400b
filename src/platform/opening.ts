/** Where the user came from: fields of the link that opened the app, such as its ad campaign. */
export type Opening = Record<string, string>;

/** Returns null on phones, where the attribution service provides these fields. */
export const readOpening = (): Opening | null => null;
