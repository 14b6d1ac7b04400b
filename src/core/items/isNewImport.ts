import type { Item, List } from '../types';

const NEW_MS = 30 * 86_400_000;

/**
 * Whether an item or list was imported recently. Without this check, all imports would count as new again on a new phone
 * and after every further import.
 */
export const isNewImport = ({ migratedFrom, createDate = '' }: Item | List) =>
  !!migratedFrom && !(Date.parse(createDate) < Date.now() - NEW_MS);
