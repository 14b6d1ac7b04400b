import { Image, StyleSheet, Text } from 'react-native';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import type { InboxMessage } from '@/core/InboxMessage';
import type { Feed } from '@/core/PagedFeed';
import type { Done } from '@/core/types';
import { useStable } from '@/core/useStable';
import { dialogs } from '@/platform/dialogs';
import { Gradient } from '@/platform/Gradient';
import { showChangeError } from '@/records/showChangeError';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { PagedList } from '@/ui/kit/PagedList';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import type { RowSlots } from '../kinds/RowSlots';
import { InboxRow } from './InboxRow';

interface Props {
  feed: Feed<InboxMessage>;
  slotsOf(message: InboxMessage): RowSlots | null;
  onChange(messageId: string, change: Partial<InboxMessage>): void;
}

type Ask = (messageId: string, done: Done<object>) => void;

export function InboxNotifications({ feed, slotsOf, onChange }: Props) {
  const { Colors } = useTheme().Theme;

  /** Sends a change and updates the row after the server has accepted it. */
  const send = (ask: Ask, { _id }: InboxMessage, change: Partial<InboxMessage>, report: string, end?: () => void) => {
    ask(_id, (error, answer) => {
      end?.();
      if (error || !answer) return showChangeError(error ?? '');
      const { targetUser, sourceUser } = answer as Partial<InboxMessage>;
      track(report, { From: targetUser ?? 'Unknown', To: sourceUser ?? 'Unknown' });
      onChange(_id, change);
    });
  };
  const mute = (message: InboxMessage) => {
    const { muted } = message;
    const act = () =>
      muted
        ? send(UserService.unmuteNotification, message, { muted: false }, 'Unmute message')
        : send(UserService.muteNotification, message, { muted: true }, 'Mute message');
    dialogs.alert(
      `${muted ? 'Unmute' : 'Mute'} this notification?`,
      '',
      [
        { text: 'OK', onPress: act },
        { text: 'Cancel', style: 'cancel' },
      ],
      { cancelable: true },
    );
  };
  const draw = useStable((message: InboxMessage) => {
    const slots = slotsOf(message);
    return (
      slots && (
        <InboxRow
          message={message}
          slots={slots}
          onMute={() => mute(message)}
          onThank={(done) => send(UserService.sayThanks, message, { acted: true }, 'Thank You Sent', done)}
        />
      )
    );
  });
  return (
    <PagedList
      feed={feed}
      row={draw}
      label="Notifications"
      empty={<EmptyInbox />}
      placeholder={110}
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={feed.ended && !feed.rows.length ? styles.page : styles.list}
    />
  );
}

function EmptyInbox() {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <Gradient colors={[Colors.WHITE, Colors.EEEEEE]} style={styles.empty}>
      <Image source={ZephrinImages.EmptyNotificationIcon} alt="" style={styles.bell} />
      <Text style={[TextStyles.h3, TextStyles.bold, styles.text, { color: Colors.BLACK_30 }]}>
        No notifications at this time
      </Text>
    </Gradient>
  );
}

const styles = StyleSheet.create({
  list: { ...Columns.reading, flexGrow: 1, paddingBottom: 40 },
  // The empty state's background fills the page.
  page: { flexGrow: 1 },
  empty: { flexGrow: 1, minHeight: 480, alignItems: 'center', justifyContent: 'center', gap: 16 },
  bell: { width: 120, height: 120, resizeMode: 'contain' },
  text: { textAlign: 'center' },
});
