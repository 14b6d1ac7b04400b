import { CategoryUnlocks } from './manager/CategoryUnlocks';
import { insertCardForType } from './manager/insertCardForType';

/** What Today offers beyond its daily cards: categories to unlock, and more of what the user likes. */
export const TodayManager = Object.assign(new CategoryUnlocks(), { insertCardForType });
