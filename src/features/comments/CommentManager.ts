import { COMMENT_EVENTS } from '@/core/constants/domainEvents';
import { EventEmitterManager, type Subscription } from '@/core/EventEmitterManager';
import { push } from '@/nav/navigationRef';

let subscription: Subscription | undefined;

export const CommentManager = {
  setup() {
    subscription ??= EventEmitterManager.addListener(null, COMMENT_EVENTS.SHOW_COMMENT_MODAL, ([event]) =>
      push('CreateComment', event),
    );
  },
  unload() {
    subscription?.remove();
    subscription = undefined;
  },
};
