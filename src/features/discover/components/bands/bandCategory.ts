import { isScreenplayCategory } from '@/core/isScreenplayCategory';

/** Returns the category that analytics events report for a page's bands. */
export const bandCategory = (categories?: readonly string[]) =>
  isScreenplayCategory(categories) ? 'TV & Movies' : categories?.[0];
