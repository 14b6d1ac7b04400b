/** Whether a value is non-blank text. For records from other servers, whose fields may have any type. */
export const isText = (value: unknown): value is string => typeof value === 'string' && !!value.trim();
