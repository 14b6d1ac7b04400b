import { brand } from './table/brand';
import { features } from './table/features';
import { groups } from './table/groups';
import { icons } from './table/icons';
import { navigation } from './table/navigation';
import { onboarding } from './table/onboarding';
import { placeholders } from './table/placeholders';
import { prompts } from './table/prompts';
import { recaps } from './table/recaps';
import { services } from './table/services';
import { today } from './table/today';

/** All individual pictures, by the registry file that contains them. */
export const pictures = {
  icons,
  navigation,
  services,
  brand,
  placeholders,
  prompts,
  today,
  onboarding,
  groups,
  features,
  recaps,
};
