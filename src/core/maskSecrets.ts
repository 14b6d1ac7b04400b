const SECRET_FIELDS = new Set([
  'authToken',
  'accessToken',
  'token',
  'facebookToken',
  'googleToken',
  'appleToken',
  'idToken',
  'authorizationCode',
  'Authorization',
  'password',
  'user', // The full user record.
  'users',
]);
const MASK = '***';

/** Masks secrets in URL queries and tokens in error messages. */
export const maskAddress = (text: string) =>
  text.replace(/([?&#](?:secret|access_token|id_token|code)=|Bearer\s+)[^&#\s"']+/gi, `$1${MASK}`);

/** Returns a copy without secrets, for logs and analytics. Errors without secrets are returned unchanged. */
export function maskSecrets(value: unknown, above: object[] = []): unknown {
  if (typeof value === 'string') return maskAddress(value);
  if (typeof value !== 'object' || value === null || value instanceof Date) return value;
  if (value instanceof Error) {
    const message = maskAddress(value.message);
    return message === value.message ? value : Object.assign(new Error(message), { name: value.name });
  }
  if (above.includes(value)) return '[circular]';
  const path = [...above, value];
  if (Array.isArray(value)) return value.map((entry) => maskSecrets(entry, path));
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [
      name,
      field && SECRET_FIELDS.has(name) ? MASK : maskSecrets(field, path),
    ]),
  );
}
