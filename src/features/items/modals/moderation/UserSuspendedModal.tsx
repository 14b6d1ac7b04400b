import { useEffect, useRef, useState } from 'react';
import { FeedbackService } from '@/api/FeedbackService';
import { track } from '@/core/analytics';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { AuthManager } from '@/features/account/AuthManager';
import { overlays } from '@/nav/overlays';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { useDraft } from '@/session/useDraft';
import { useTheme } from '@/ui/theme/useTheme';
import { MessagePage } from './MessagePage';
import { reporter } from './reporter';

/**
 * Tells users that their account is suspended, and lets them appeal. Closing the notice signs them out. Mounted once,
 * on top of all screens.
 */
export function UserSuspendedModal() {
  const [visible, setVisible] = useState(false);
  /**
   * Returns true from when the user closes the notice until they are signed out. During this time, rejected requests
   * must not reopen the notice.
   */
  const isLeaving = useRef<() => boolean>(() => false);

  useEffect(() => {
    const subscriptions = [
      EventEmitterManager.addListener(null, EVENTS.SHOW_USER_SUSPENDED_MODAL, () => {
        if (!session.token || isLeaving.current()) return;
        // Keeps the Today tab from also showing its own error message.
        session.setUser({ ...session.user, suspended: true });
        setVisible(true);
      }),
      EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => setVisible(false)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);

  const close = () => {
    isLeaving.current = session.createCheck();
    track('Logged Out');
    AuthManager.logOut();
    setVisible(false);
  };
  return visible ? <Notice onClose={close} /> : null;
}

function Notice({ onClose }: { onClose: () => void }) {
  const { Colors } = useTheme().Theme;
  const { text: content, setText: setContent } = useDraft('suspension appeal');
  const [isSending, setSending] = useState(false);
  const { firstName, lastName, email } = session.user;
  const name = [firstName, lastName, email && `(${email})`].filter(Boolean).join(' ');

  const send = () => {
    setSending(true);
    FeedbackService.appealSuspension({ message: content.trim() }, ({ success }) => {
      if (success) {
        const ok = { text: 'OK', onPress: onClose };
        return dialogs.alert('Appeal Submitted', 'Your message was sent.', [ok], { cancelable: false });
      }
      setSending(false);
      overlays.simpleAlert('Server Error', 'Failed to submit appeal. Please try again.');
    });
    track('User Suspended Appeal', { content, Reporter: reporter() });
  };

  return (
    <MessagePage
      title="Account Suspended"
      titleColor={Colors.RED}
      closeText="Close"
      onClose={onClose}
      label="Message Us"
      input={{
        multiline: true,
        placeholder: 'Write your message here regarding the suspension.',
        value: content,
        onChangeText: setContent,
        style: { height: 200, textAlignVertical: 'top' },
      }}
      sendText="Submit"
      canSend={!!content.trim()}
      isSending={isSending}
      onSend={send}
    >
      {`The account for ${name} is suspended for violating Korvanta's Community Guidelines.`}
    </MessagePage>
  );
}
