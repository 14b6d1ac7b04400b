import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { recordOf } from '@/core/refs';
import type { Ask, Item } from '@/core/types';
import { pop, push } from '@/nav/navigationRef';

/** How long to wait for the item picker to close before the comment field opens. */
const CLOSE_DELAY_MS = 100;

/**
 * Returns functions that open the comment field for an ask in a private group. `attach` first lets the user pick an
 * item, which is also added as a suggestion. `attach` is undefined if the ask has ended.
 */
export function askComposer(ask: Ask, composeEventName: ComposeEvent, origin?: string) {
  const request: ComposeRequest = {
    ask,
    type: 'ask',
    onAddAttachment: ask.open === false ? undefined : () => attach(),
  };
  const compose = (attachedItem?: Item) =>
    EventEmitterManager.emit(null, composeEventName, { ...request, ...(attachedItem && { attachedItem }) });
  const attach = () =>
    push('ItemSelection', {
      category: ask.categories?.[0],
      origin,
      forPrivateClub: true,
      club: recordOf(ask.club),
      onSelectItem(item: Item) {
        pop();
        setTimeout(() => compose(item), CLOSE_DELAY_MS);
      },
    });
  return { compose: () => compose(), attach: request.onAddAttachment && attach };
}
