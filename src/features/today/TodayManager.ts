import { CategoryUnlocks } from './manager/CategoryUnlocks';
import { insertCardForType } from './manager/insertCardForType';

/** Unlocks categories for the Today tab and builds its cards of similar items. */
export const TodayManager = Object.assign(new CategoryUnlocks(), { insertCardForType });
