/** For lists longer than this, creating a set is worth it. */
const MAX_SEARCHED = 50;

const sets = new WeakMap<readonly string[], Set<string>>();

/**
 * Like `ids.includes(id)`, but as fast for the 20,000 followers of a user as for ten. Lists in records are replaced, not
 * changed, so each needs only one set.
 */
export function contains(ids: readonly string[], id: string) {
  let set = sets.get(ids);
  // While the sample data is created, lists can still change.
  if (!set && (ids.length <= MAX_SEARCHED || !Object.isFrozen(ids))) return ids.includes(id);
  if (!set) sets.set(ids, (set = new Set(ids)));
  return set.has(id);
}
