import { isScreenplayCategory } from '@/core/isScreenplayCategory';

/** The category of a page under which its bands are counted. */
export const bandCategory = (categories?: readonly string[]) =>
  isScreenplayCategory(categories) ? 'TV & Movies' : categories?.[0];
