import { joinTables } from '@/core/joinTables';
import { brand } from './imagesBrand';
import { features } from './imagesFeatures';
import { groups } from './imagesGroups';
import { registry } from './imagesHandles';
import { icons } from './imagesIcons';
import { navigation } from './imagesNavigation';
import { onboarding } from './imagesOnboarding';
import { placeholders } from './imagesPlaceholders';
import { prompts } from './imagesPrompts';
import { recaps } from './imagesRecaps';
import { sequences } from './imagesSequences';
import { services } from './imagesServices';
import { today } from './imagesToday';

export const ZephrinImages = registry(
  joinTables(
    () => icons,
    () => navigation,
    () => today,
    () => prompts,
    () => features,
    () => placeholders,
    () => services,
    () => brand,
    () => onboarding,
    () => groups,
    () => recaps,
    () => sequences,
  ),
);
