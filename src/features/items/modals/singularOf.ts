import { Constants } from '@/core/Constants';

export const singularOf = (category = '') =>
  category === 'Misc' ? Constants.SINGULAR_SHARE.Misc : Constants.SINGULAR_CATEGORY[category];
