import { track } from '@/core/analytics';
import type { InboxMessage } from '@/core/InboxMessage';
import { asks } from './asks';
import { broadcasts } from './broadcasts';
import { comments } from './comments';
import type { Doors } from './doors';
import { groups } from './groups';
import { items } from './items';
import { lists } from './lists';
import { mentions } from './mentions';
import { people } from './people';
import type { Kind, RowSlots } from './RowSlots';

/** The row of each action. An action that isn't here has none. */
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

/** What a message shows; nothing for an unknown kind, and when what it is about has gone. `told` holds the kinds whose failure has been reported. */
export function slotsOf(message: InboxMessage, doors: Doors, told: Set<string>): RowSlots | null {
  const { action } = message;
  if (!Object.hasOwn(KINDS, action)) return null;
  try {
    return KINDS[action]!(message as InboxMessage<never>, doors);
  } catch (error) {
    if (!told.has(action)) {
      told.add(action);
      track('InboxNotification contentHandlers Error', { ItemAction: action, Error: (error as Error).message });
    }
    return null;
  }
}
