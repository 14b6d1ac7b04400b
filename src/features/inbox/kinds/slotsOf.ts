import { track } from '@/core/analytics';
import type { InboxMessage } from '@/core/InboxMessage';
import { asks } from './asks';
import { broadcasts } from './broadcasts';
import { comments } from './comments';
import { groups } from './groups';
import { items } from './items';
import { lists } from './lists';
import { mentions } from './mentions';
import { people } from './people';
import type { Kind, RowSlots } from './RowSlots';
import type { Targets } from './targets';

/** The functions that create a row's content, by the message's action. Messages with other actions aren't displayed. */
const KINDS: Record<string, Kind> = {
  ...people,
  ...broadcasts,
  ...mentions,
  ...asks,
  ...comments,
  ...items,
  ...lists,
  ...groups,
};

/**
 * Returns the content of a message's row, or null if the action is unknown or the record that the message is about is
 * missing. Missing records are reported once per action; `told` collects the reported actions.
 */
export function slotsOf(message: InboxMessage, targets: Targets, told: Set<string>): RowSlots | null {
  const { action } = message;
  if (!Object.hasOwn(KINDS, action)) return null;
  try {
    return KINDS[action]!(message as InboxMessage<never>, targets);
  } catch (error) {
    if (!told.has(action)) {
      told.add(action);
      track('InboxNotification contentHandlers Error', { ItemAction: action, Error: (error as Error).message });
    }
    return null;
  }
}
