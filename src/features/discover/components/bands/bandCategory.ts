import { isScreenplayCategory } from '@/core/isScreenplayCategory';

/** Returns the display name of a page's category, such as "TV & Movies". */
export const bandCategory = (categories?: readonly string[]) =>
  isScreenplayCategory(categories) ? 'TV & Movies' : categories?.[0];
