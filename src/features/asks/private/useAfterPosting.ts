import { useEffect } from 'react';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Ask } from '@/core/types';
import { useStable } from '@/core/useStable';
import { permissionFlows } from '@/features/account/permissionFlows';
import { permissionPrompts } from '@/features/account/permissionPrompts';
import { askSharing } from '@/features/sharing/askSharing';
import { push } from '@/nav/navigationRef';
import { session } from '@/session/session';

/** Turns notifications about answers back on once the user has allowed notifications in the system's settings. */
function enableReplyNotifications() {
  const isSameSession = session.createCheck();
  const subscription = EventEmitterManager.addListener(null, Constants.APP_EVENTS.RESUME, () => {
    subscription.remove();
    permissionFlows.isAuthorized((granted) => {
      if (!granted || !isSameSession()) return;
      UserService.getSettings((error, settings) => {
        const isOff = settings?.find(({ name }) => name === 'askReplies')?.value === false;
        if (!error && isOff) permissionPrompts.trackAndChangeSettingForAskReplies();
      });
    });
  });
}

/** After an ask has been posted, prompts the user to share it or, if notifications are off, to turn them on. */
export function useAfterPosting(ask: Ask, origin: string, isNew: boolean) {
  const offer = useStable(() => {
    if (!isNew) return undefined;
    let isOpen = true;
    permissionFlows.isAuthorized((granted) => {
      if (!isOpen) return;
      if (!granted) {
        enableReplyNotifications();
        return push('AskNotificationModal');
      }
      push('ShareModal', {
        share: {
          title: 'Your Ask is Live! Share it With Your Friends?',
          description:
            'Who knows you better than your friends? Share your Ask with them to get their fav picks just for you.',
          cta: 'Share my Ask',
          origin,
          onPress: () => void askSharing.shareAskRichActionSheet({ ask: { ...ask }, origin }),
        },
      });
    });
    return () => void (isOpen = false);
  });
  useEffect(offer, [offer]);
}
