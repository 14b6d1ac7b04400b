/** Whether a value is text that isn't blank. Use it for fields of the server's records, which may have any type. */
export const isText = (value: unknown): value is string => typeof value === 'string' && !!value.trim();
