export const isValidSource = (source: unknown): source is string | number | { uri: string } =>
  typeof source === 'string' ||
  typeof source === 'number' ||
  typeof (source as { uri?: unknown } | null)?.uri === 'string';

export const hasValidRemoteUri = (source: unknown): source is { uri: string } => {
  const uri = (source as { uri?: unknown } | null)?.uri;
  return typeof uri === 'string' && uri.startsWith('http');
};
