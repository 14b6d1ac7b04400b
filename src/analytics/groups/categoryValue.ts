const NAMES: Record<string, string> = { Shows: 'TV Shows', Screenplay: 'TV & Movies' };

/** Returns the name that events use for a category, or for the first one of a list. */
export function categoryValue(category?: string | readonly string[] | null): string {
  const name = (typeof category === 'string' ? category : category?.[0]) ?? '';
  return NAMES[name] ?? name;
}
