/** Attribution fields of the link that opened the app. */
export type Opening = Record<string, string>;

/** On phones, the attribution service provides them. */
export const readOpening = (): Opening | null => null;
