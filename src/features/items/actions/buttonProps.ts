import type { TrackedQuiz } from '@/analytics/groups/quizProps';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item } from '@/core/types';
import type { ScreenProps } from '@/nav/params';
import type { ItemActionLook } from './ItemActionWrapper';
import type { ItemChange } from './useMark';

/** What the buttons of an item are given by the row in which they stand. */
export interface ItemButtonProps extends ItemActionLook {
  item: Item;
  onValueUpdate?: (change: ItemChange) => void;
  origin?: string;
  extraTrackingProps?: object;
  quiz?: TrackedQuiz | null;
  /** Takes the place of what the button does. */
  onPress?: () => void;
  /** Neither counts for the app's question for a rating, nor reports a refusal. */
  silent?: boolean;
  /** Offers to write a comment after a like or a dislike. */
  showCreateTip?: boolean;
  navigation?: ScreenProps['navigation'];
  route?: ScreenProps['route'];
}

/** Offers to say more about what was just liked or disliked. */
export function offerComment(
  { item, origin, navigation, route, showCreateTip }: ItemButtonProps,
  type: 'like' | 'dislike',
) {
  if (!showCreateTip) return;
  EventEmitterManager.emit(null, Constants.EVENTS.SHOW_COMMENT_TOAST, { item, type, origin, navigation, route });
}
