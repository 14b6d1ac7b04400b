/** The server rejects longer text. */
const MAX_LENGTH = 20_000;
const MAX_IDS = 10;

const isLong = (value: unknown) =>
  Array.isArray(value) && (value.length > MAX_IDS || value.some((one) => typeof one === 'object'));

/**
 * Returns reported content as JSON. If that is too long, omits arrays of records and long arrays, such as a list's
 * items and likes.
 */
export function reportedContent(content: object) {
  const whole = JSON.stringify(content);
  if (whole.length <= MAX_LENGTH) return whole;
  return JSON.stringify(content, (_, value: unknown) => (isLong(value) ? undefined : value));
}
