import { isScreenplayCategory } from '@/core/isScreenplayCategory';

export const bandCategory = (categories?: readonly string[]) =>
  isScreenplayCategory(categories) ? 'TV & Movies' : categories?.[0];
