const NAMES: Record<string, string> = { Shows: 'TV Shows', Screenplay: 'TV & Movies' };

/** A category, or the first of several, as events name it. */
export function categoryValue(category?: string | readonly string[] | null): string {
  const name = (typeof category === 'string' ? category : category?.[0]) ?? '';
  return NAMES[name] ?? name;
}
