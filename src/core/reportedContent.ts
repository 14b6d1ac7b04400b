/** The server rejects longer texts. */
const MAX_LENGTH = 20_000;
const MAX_IDS = 10;

const isLong = (value: unknown) =>
  Array.isArray(value) && (value.length > MAX_IDS || value.some((one) => typeof one === 'object'));

/** Returns reported content as JSON. If that is too long, leaves out the records in it, such as a list's items. */
export function reportedContent(content: object) {
  const whole = JSON.stringify(content);
  if (whole.length <= MAX_LENGTH) return whole;
  return JSON.stringify(content, (_, value: unknown) => (isLong(value) ? undefined : value));
}
