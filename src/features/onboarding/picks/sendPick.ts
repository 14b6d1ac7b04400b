import { ItemService } from '@/api/ItemService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { choices } from '../choices';

/** Items of which the service has refused the last word. */
const refused = new Map<string, Item>();
EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => refused.clear());

/** Tells the service whether an item is picked. Its requests go out in turn, so that the last tap counts there too. */
export function sendPick(item: Item) {
  const key = identity.getItemKey(item);
  const send = choices.isItemSelected(item) ? ItemService.recommendUnrated : ItemService.unrecommendUnrated;
  send(item, (error) => void (error ? refused.set(key, item) : refused.delete(key)));
}

/** Tries once more what was refused: the user goes on with what they see. */
export const sendRefusedPicks = () => Array.from(refused.values()).forEach(sendPick);
