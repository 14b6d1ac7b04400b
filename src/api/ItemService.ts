import { ItemCommunity } from './items/ItemCommunity';

/** Everything that the server does with items. */
export const ItemService = new ItemCommunity();
