import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { withRows } from '@/core/PagedFeed';
import type { Done, User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { refreshStanding } from '@/features/people/refreshStanding';
import { push } from '@/nav/navigationRef';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { Separator } from '@/ui/kit/Separator';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { FollowRequestMessage } from './FollowRequestMessage';

/** Loads the people who have asked to follow the user. Omits those who no longer have an account. */
function loadRequesters(done: Done<User[]>) {
  const ids = session.user.followRequestsReceived ?? [];
  if (ids.length) UserService.getMultipleUsers(ids, done);
  else done(null, []);
}

/** Answered requests stay on the page until it is reloaded. */
export const FollowRequests = observer(function FollowRequests() {
  const { Colors } = useTheme().Theme;
  const feed = usePagedFeed<User>({
    keyOf: ({ _id }) => _id,
    load: (_cursor, done) =>
      refreshStanding(() => loadRequesters((error, rows) => done(error, error ? null : { rows: rows ?? [] }))),
  });
  // The user may have blocked someone whose profile they opened from here.
  const welcome = feed.rows.filter(({ _id }) => !UserManager.hasBlocked(_id));
  return (
    <PagedList
      feed={withRows(feed, welcome)}
      row={drawRequest}
      label="Follow requests"
      empty="You have no follow requests right now."
      placeholder={68}
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={styles.page}
    />
  );
});

export default Object.assign(FollowRequests, { navigationOptions: NavigationHeaders.shadowHeader('Follow requests') });

const drawRequest = (user: User) => <Request user={user} />;

function Request({ user }: { user: User }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <>
      <View style={styles.row}>
        <Avatar user={user} size={35} enableDefaultOnPress />
        <View style={styles.name}>
          <BadgedName
            user={user}
            textStyle={TextStyles.bold}
            limitLines={2}
            onPress={() => push('ProfileDetail', { userId: user._id })}
          />
        </View>
        <FollowRequestMessage user={user} />
      </View>
      <Separator style={styles.line} />
    </>
  );
}

const styles = StyleSheet.create({
  page: Columns.reading,
  row: { minHeight: 68, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: Constants.PAGE_SIDE },
  name: { flex: 1 },
  line: { marginHorizontal: Constants.PAGE_SIDE },
});
