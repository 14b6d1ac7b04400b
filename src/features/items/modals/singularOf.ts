import { Constants } from '@/core/Constants';

/** Returns the singular name of a category, such as "Book". */
export const singularOf = (category = '') =>
  category === 'Misc' ? Constants.SINGULAR_SHARE.Misc : Constants.SINGULAR_CATEGORY[category];
