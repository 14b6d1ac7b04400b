/** Whether something can be drawn as a picture: a packaged one, an address, or a record with an address. */
export const isValidSource = (source: unknown): source is string | number | { uri: string } =>
  typeof source === 'string' ||
  typeof source === 'number' ||
  typeof (source as { uri?: unknown } | null)?.uri === 'string';

/** Whether the picture must be fetched from the web. */
export const hasValidRemoteUri = (source: unknown): source is { uri: string } => {
  const uri = (source as { uri?: unknown } | null)?.uri;
  return typeof uri === 'string' && uri.startsWith('http');
};
