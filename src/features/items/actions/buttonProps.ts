import type { TrackedQuiz } from '@/analytics/groups/quizProps';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item } from '@/core/types';
import type { ScreenProps } from '@/nav/params';
import type { ItemActionLook } from './ItemActionWrapper';
import type { ItemChange } from './useMark';

export interface ItemButtonProps extends ItemActionLook {
  item: Item;
  onValueUpdate?: (change: ItemChange) => void;
  origin?: string;
  extraTrackingProps?: object;
  quiz?: TrackedQuiz | null;
  /** Replaces the button's own action. */
  onPress?: () => void;
  /** Suppresses follow-up prompts, such as the one for an app rating. */
  silent?: boolean;
  /** Emits `SHOW_COMMENT_TOAST` after a like or dislike, to invite the user to write a comment. */
  showCreateTip?: boolean;
  navigation?: ScreenProps['navigation'];
  route?: ScreenProps['route'];
}

export function offerComment(
  { item, origin, navigation, route, showCreateTip }: ItemButtonProps,
  type: 'like' | 'dislike',
) {
  if (!showCreateTip) return;
  EventEmitterManager.emit(null, Constants.EVENTS.SHOW_COMMENT_TOAST, { item, type, origin, navigation, route });
}
