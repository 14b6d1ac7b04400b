import { joinTables } from '@/core/joinTables';
import * as account from './account';
import * as arcade from './arcade';
import * as asks from './asks';
import * as comments from './comments';
import * as discover from './discover';
import * as general from './general';
import * as groups from './groups';
import * as inbox from './inbox';
import * as items from './items';
import * as lists from './lists';
import * as live from './live';
import * as onboarding from './onboarding';
import * as people from './people';
import * as profile from './profile';
import * as saves from './saves';
import * as search from './search';
import * as settings from './settings';
import * as sharing from './sharing';
import * as today from './today';
import * as tv from './tv';

/** The screens of all areas, by route name. Those of the tabs come first, because they are needed at startup. */
export const screens = joinTables(
  () => today,
  () => discover,
  () => asks,
  () => saves,
  () => account,
  () => arcade,
  () => comments,
  () => general,
  () => groups,
  () => inbox,
  () => items,
  () => lists,
  () => live,
  () => onboarding,
  () => people,
  () => profile,
  () => search,
  () => settings,
  () => sharing,
  () => tv,
);
