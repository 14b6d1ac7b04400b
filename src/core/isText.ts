/** Whether a value is text that isn't blank. Use it for records from other servers, whose fields may have any type. */
export const isText = (value: unknown): value is string => typeof value === 'string' && !!value.trim();
