/** What is known of the link by which somebody came, field by field. */
export type Opening = Record<string, string>;

/** On a phone the attribution service tells by itself. */
export const readOpening = (): Opening | null => null;
