import { CategoryUnlocks } from './manager/CategoryUnlocks';
import { insertCardForType } from './manager/insertCardForType';

export const TodayManager = Object.assign(new CategoryUnlocks(), { insertCardForType });
