import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FeedService } from '@/api/FeedService';
import { track } from '@/core/analytics';
import type { InboxMessage } from '@/core/InboxMessage';
import { latest } from '@/core/latest';
import { withRows } from '@/core/PagedFeed';
import { usePagedFeed } from '@/core/usePagedFeed';
import type { StackNavigation } from '@/features/comments/CommentRouter';
import { refreshStanding } from '@/features/people/refreshStanding';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { settle } from '@/platform/settle';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { useTheme } from '@/ui/theme/useTheme';
import { doorsOf } from '../kinds/doors';
import { slotsOf } from '../kinds/slotsOf';
import { InboxNotifications } from './InboxNotifications';
import { resetUnread } from './resetUnread';
import { tidyPage } from './tidyPage';

/** The rows wait so long for who asks to follow the user; then they draw what is known. */
const STANDING_MS = 3000;

/** What others did that concerns the user, newest first. */
export const InboxDetail = observer(function InboxDetail({ navigation }: ScreenProps<'Inbox'>) {
  const { commentStore } = useStores();
  const { Colors } = useTheme().Theme;
  const [isOpening, setOpening] = useState(false);
  const doors = useMemo(
    () => doorsOf(navigation as StackNavigation, commentStore, setOpening),
    [navigation, commentStore],
  );
  const [told] = useState(() => new Set<string>());
  const draw = (message: InboxMessage) => slotsOf(message, doors, told);

  const feed = usePagedFeed<InboxMessage>({
    keyOf: ({ _id }) => _id,
    load(cursor, done) {
      const before = cursor ?? latest;
      const isSameSession = session.createCheck();
      const standing = cursor ? null : settle(() => new Promise<void>(refreshStanding), undefined, STANDING_MS);
      FeedService.getInboxMessages(session.userId, before, async (error, found, nextFeedBefore) => {
        await standing;
        if (error) return done(error);
        const messages = (found ?? []).filter(Boolean);
        if (messages.length && isSameSession()) resetUnread();
        // A date that leads on to later messages would lead round in a circle.
        const next = messages.length && nextFeedBefore && nextFeedBefore < before ? nextFeedBefore : null;
        // What can't be shown takes no place: the list asks for more when nothing else has come, and what is left of a
        // group stands together still.
        const rows = tidyPage(messages.filter(draw));
        // An answer without any messages takes away none that are shown.
        done(null, { rows: messages.length || cursor ? rows : feed.rows, next });
      });
    },
  });
  useEffect(() => track('Inbox View', { location: 'Inbox', type: 'Notifications' }), []);

  return (
    <>
      <InboxNotifications
        // Whoever is blocked is heard of no more.
        feed={withRows(
          feed,
          feed.rows.filter(({ sourceUser }) => !sourceUser || !UserManager.hasBlocked(sourceUser._id)),
        )}
        slotsOf={draw}
        onChange={(id, change) =>
          feed.change((rows) => rows.map((message) => (message._id === id ? { ...message, ...change } : message)))
        }
      />
      {isOpening ? (
        <View role="status" style={styles.opening}>
          <View style={[ShadowStyles.defaultLight, styles.disc, { backgroundColor: Colors.ITEM_BACKGROUND }]}>
            <Loader />
          </View>
        </View>
      ) : null}
    </>
  );
});

const styles = StyleSheet.create({
  opening: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  disc: { width: 72, height: 72, borderRadius: 36 },
});

export default Object.assign(InboxDetail, { navigationOptions: NavigationHeaders.defaultHeader('Inbox') });
