import { itemCommunity } from './items/itemCommunity';
import { itemLookups } from './items/itemLookups';
import { itemStateWrites } from './items/itemStateWrites';
import { itemWrites } from './items/itemWrites';
import { ownItems } from './items/ownItems';

export const ItemService = { ...ownItems, ...itemWrites, ...itemStateWrites, ...itemLookups, ...itemCommunity };
