import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FeedService } from '@/api/FeedService';
import { track } from '@/core/analytics';
import type { InboxMessage } from '@/core/InboxMessage';
import { latest } from '@/core/latest';
import { withRows } from '@/core/PagedFeed';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStable } from '@/core/useStable';
import type { StackNavigation } from '@/features/comments/CommentRouter';
import { hearHidden } from '@/features/discover/components/useHidden';
import { refreshStanding } from '@/features/people/refreshStanding';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { useResume } from '@/nav/useReturn';
import { settle } from '@/platform/settle';
import { recent } from '@/records/recent';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { useTheme } from '@/ui/theme/useTheme';
import { slotsOf } from '../kinds/slotsOf';
import { createTargets } from '../kinds/targets';
import { InboxNotifications } from './InboxNotifications';
import { resetUnread } from './resetUnread';
import { tidyPage } from './tidyPage';

/** Maximum time to wait for the user's follow requests to be refreshed before the messages are displayed. */
const MAX_WAIT_MS = 3000;

export const InboxDetail = observer(function InboxDetail({ navigation }: ScreenProps<'Inbox'>) {
  const stores = useStores();
  const { Colors } = useTheme().Theme;
  const [isOpening, setOpening] = useState(false);
  const targets = useMemo(() => createTargets(navigation as StackNavigation, stores, setOpening), [navigation, stores]);
  const [told] = useState(() => new Set<string>());
  const draw = (message: InboxMessage) => slotsOf(message, targets, told);

  const feed = usePagedFeed<InboxMessage>({
    keyOf: ({ _id }) => _id,
    recent: recent.of('inbox'),
    load(cursor, done) {
      const before = cursor ?? latest;
      const isSameSession = session.createCheck();
      const standing = cursor ? null : settle(() => new Promise<void>(refreshStanding), undefined, MAX_WAIT_MS);
      FeedService.getInboxMessages(session.userId, before, async (error, found, nextFeedBefore) => {
        await standing;
        if (error) return done(error);
        const messages = (found ?? []).filter(Boolean);
        if (messages.length && isSameSession()) resetUnread();
        // Ignore the next cursor if it isn't older than the current one, because the same page would load forever.
        const next = messages.length && nextFeedBefore && nextFeedBefore < before ? nextFeedBefore : null;
        // Remove messages that can't be rendered. If none are left, the list loads the next page.
        const rows = tidyPage(messages.filter(draw));
        // If a refresh returns no messages, keep the current ones.
        done(null, { rows: messages.length || cursor ? rows : feed.rows, next });
      });
    },
  });
  const resume = () => {
    if (feed.busy) return;
    const newIds = new Set(feed.rows.flatMap(({ _id, unread }) => (unread ? _id : [])));
    feed.reload(); // not `renew`, which does nothing once the user has scrolled to a later page
    // The server marked these messages as read when they were loaded, but the user may not have looked at them all.
    feed.change((rows) => rows.map((row) => (newIds.has(row._id) ? { ...row, unread: true } : row)));
  };
  useResume(navigation, resume, true);
  // Reload when the user deletes a post or leaves a group on a page opened from here, so that messages about that post
  // or group disappear.
  const reload = useStable(() => feed.reload());
  useEffect(() => hearHidden(reload, []), [reload]);
  useEffect(() => track('Inbox View', { location: 'Inbox', type: 'Notifications' }), []);

  return (
    <>
      <InboxNotifications
        // The user may have blocked people since the messages were loaded.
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
