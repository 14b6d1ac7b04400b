import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Hashtag } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { HashtagListItem } from '@/features/comments/components/HashtagListItem';
import type { ScreenProps } from '@/nav/params';
import { UserManager } from '@/records/UserManager';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { InviteButton } from '../invite/InviteButton';
import { useFacebookFriends } from '../useFacebookFriends';
import { FollowSection } from './FollowSection';
import { useProfiles } from './useProfiles';

const renderTag = (tag: Hashtag) => (
  <HashtagListItem tag={tag} clickable showFollow origin="Profile Followers/Following" />
);

export function FollowingSection({ route }: ScreenProps<'FollowingSection'>) {
  const { Colors } = useTheme().Theme;
  const [activeTab, setActiveTab] = useState('PEOPLE');
  // Loaded once, so that an unfollowed tag stays and can be followed again.
  const tags = usePagedFeed<Hashtag>({
    keyOf: ({ _id }) => _id,
    load: (_, done) =>
      UserManager.loadFollowedTags((error, rows) => done(rows?.length ? null : error, { rows: rows ?? [] })),
  });
  const { feed } = useProfiles({ context: 'Following', user: route.params?.user });
  const fbFriends = useFacebookFriends();
  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <View role="tablist" style={styles.tabs}>
        {['PEOPLE', 'TAGS'].map((title) => (
          <InviteButton
            key={title}
            title={title}
            active={title === activeTab}
            style={styles.half}
            onPress={setActiveTab}
          />
        ))}
      </View>
      {activeTab === 'PEOPLE' ? (
        <FollowSection users={feed} context="Following" isOwner fbFriends={fbFriends} />
      ) : (
        <PagedList
          feed={tags}
          row={renderTag}
          label="Hashtags"
          empty="You aren’t following any hashtags yet. Tap one in any post, then tap “Follow”."
          fixed
          contentContainerStyle={styles.tags}
        />
      )}
    </View>
  );
}
FollowingSection.navigationOptions = NavigationHeaders.defaultHeader('Following');

export default FollowingSection;

const styles = StyleSheet.create({
  half: { flexBasis: 0 },
  page: { flex: 1 },
  tabs: { ...Columns.reading, flexDirection: 'row' },
  tags: { ...Columns.reading, paddingHorizontal: Constants.PAGE_SIDE },
});
