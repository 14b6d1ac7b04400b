/** Records from elsewhere may hold anything where a text belongs. */
export const isText = (value: unknown): value is string => typeof value === 'string' && !!value.trim();
