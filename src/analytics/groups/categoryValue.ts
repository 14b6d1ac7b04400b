const NAMES: Record<string, string> = { Shows: 'TV Shows', Screenplay: 'TV & Movies' };

/** Returns a category's name in analytics events. If there are several categories, uses the first. */
export function categoryValue(category?: string | readonly string[] | null): string {
  const name = (typeof category === 'string' ? category : category?.[0]) ?? '';
  return NAMES[name] ?? name;
}
