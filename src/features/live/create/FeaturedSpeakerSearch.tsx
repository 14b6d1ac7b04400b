import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ActiveFindService } from '@/api/ActiveFindService';
import { ClubsService } from '@/api/ClubsService';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { isMember } from '@/core/members';
import { messageOf } from '@/core/messageOf';
import { useNewestOnly } from '@/core/newestOnly';
import type { Done, User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { People } from '@/features/people/components/People';
import { ExploreSearchBox } from '@/features/search/components/header/ExploreSearchBox';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { MAX_SPEAKERS } from './speakers';

/**
 * Adds featured speakers to the event form: people whom the user follows, or search results. For a private group, lists
 * only its members, because nobody else can join.
 */
export const FeaturedSpeakerSearch = observer(function FeaturedSpeakerSearch({
  route,
}: ScreenProps<'FeaturedSpeakerSearch'>) {
  const group = route.params?.club?.isPrivate ? route.params.club : undefined;
  const { clubsState } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  /** Text of the last completed search. Empty once the user edits the text. */
  const [searchedText, setSought] = useState('');
  const newest = useNewestOnly();
  // The results are shared state and may be left over from an earlier visit.
  useLayoutEffect(() => clubsState.setSpeakerSearchQuery(''), [clubsState]);
  const suggested = usePagedFeed<User>({
    keyOf: ({ _id }) => _id,
    load(_cursor, done) {
      const show: Done<User[]> = (error, users) => done(error, { rows: users ?? [] });
      if (group) ClubsService.getAllClubMembers(group._id, show);
      else UserService.getFollowing(session.userId, show);
    },
  });
  const results = clubsState.featuredSpeakerSearchResults;
  const found = group ? results.filter(({ _id }) => isMember(suggested.rows, _id)) : results;

  const change = (text: string) => {
    newest.drop();
    setSought('');
    clubsState.setSpeakerSearchQuery(text.trim());
  };
  const search = () => {
    const searchText = clubsState.speakerSearchQuery;
    if (!searchText) return;
    const show = newest((error: Parameters<typeof messageOf>[0], people?: User[]) => {
      if (error) return dialogs.alert('Oops!', messageOf(error, 'The search failed. Please try again.'));
      clubsState.setSearchResults(people ?? []);
      setSought(searchText);
    });
    ActiveFindService.find('People', { filter: 'korvanta-v2', searchText }, (error, people) =>
      show(error, people as User[] | undefined),
    );
  };
  const toggle = (user: User, isAttached: boolean) => {
    if (isAttached || clubsState.eventFeaturedSpeakers.length < MAX_SPEAKERS) {
      return clubsState.handleFeaturedSpeakers(user);
    }
    dialogs.alert('The stage is full', `An event can have up to ${MAX_SPEAKERS} featured speakers.`, [{ text: 'OK' }]);
  };

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <ExploreSearchBox
        typeahead="SPEAKERS"
        searchPlaceholder="Search People"
        autoCorrect={false}
        disableSearchOnClearValue
        onSearchValueChange={change}
        onSearch={search}
      />
      {searchedText && !found.length && !suggested.busy ? (
        <Text role="status" style={[TextStyles.regular, styles.missed]}>
          {group
            ? `Nobody in the group was found for “${searchedText}”. Here are its members.`
            : `Nobody was found for “${searchedText}”. Here are people you follow.`}
        </Text>
      ) : null}
      <View style={styles.list}>
        <People
          data={found.length ? found : suggested}
          fixed={false}
          empty="People you follow appear here. Search for others by name."
          attaching={(user) => {
            const isAttached = clubsState.userIsAttached(user._id);
            return { isAttached, onToggle: () => toggle(user, isAttached) };
          }}
        />
      </View>
    </View>
  );
});

export default Object.assign(FeaturedSpeakerSearch, {
  navigationOptions: () => NavigationHeaders.defaultHeader('Add Featured Speaker'),
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  missed: { paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 16, lineHeight: 20 },
  list: { flex: 1, marginTop: 10 },
});
