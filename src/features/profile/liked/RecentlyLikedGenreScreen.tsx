import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { UserDigestTracking } from '@/analytics/events/UserDigestTracking';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { codeOf, isRejection, messageOf } from '@/core/messageOf';
import { withRows } from '@/core/PagedFeed';
import { getShortName } from '@/core/personNames';
import { usePressGuard } from '@/core/pressGuard';
import type { Failure, Item, User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { showText } from '@/nav/copyText';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { FloatingButton } from '@/ui/kit/page/FloatingButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { LikedItems } from './LikedItems';
import { stillLiked } from './stillLiked';

/** The name of each category in requests and links, and in the page's title. */
const NAMES: Record<string, [path: string, title: string]> = {
  'TV & Movies': ['screenplay', 'TV Shows & Movies'],
  screenplay: ['screenplay', 'TV Shows & Movies'],
  Books: ['books', 'Books'],
  books: ['books', 'Books'],
  Podcasts: ['podcasts', 'Podcasts'],
  podcasts: ['podcasts', 'Podcasts'],
};

export const RecentlyLikedGenreScreen = observer(function RecentlyLikedGenreScreen({
  route,
}: ScreenProps<'RecentlyLikedGenreScreen'>) {
  const { handle = '', category = '', genre = '' } = route.params ?? {};
  const { Colors } = useTheme().Theme;
  const [owner, setOwner] = useState<User>();
  const [path, title] = (Object.hasOwn(NAMES, category) && NAMES[category]) || [category, category];
  const feed = usePagedFeed<Item>({
    keyOf: ({ _id, thirdPartyId }) => String(_id ?? thirdPartyId),
    load: (_cursor, done) =>
      void UserService.getRecentLikesByGenre(handle, path, genre).then(
        ({ items, owner: found }) => {
          setOwner(found);
          done(null, { rows: items });
        },
        (error: Failure) => done(error),
      ),
  });
  useEffect(() => void UserDigestTracking.didViewRecentlyLikedGenreList(), []);

  const isOwn = owner?._id === session.userId;
  const liked = stillLiked(feed.rows, owner?._id);
  const name = `${getShortName(owner ?? {}, handle)}'s`;

  const share = usePressGuard(() => {
    UserDigestTracking.didClickShareRecentlyLikedGenres();
    const whose = isOwn ? 'my' : name;
    const link = `${Constants.KORVANTA_APP_URL}genrelist/${[handle, path, genre].map(encodeURIComponent).join('/')}`;
    // If the page was opened from a shared link, `category` is the server's name, such as "books".
    const message = `Hey there! Check out ${whose} recently liked ${genre} ${category === path ? title : category} on Korvanta. \n${link}`;
    overlays.showShareActionSheet({ message, subject: `Check out ${whose} recent likes on Korvanta` }, () =>
      showText(message, 'This could not be shared'),
    );
  });

  // Followers of a private profile can see the list, and the profile has the button to follow it.
  if (isRejection(feed.error) && codeOf(feed.error) !== Constants.SERVER_ERRORS.UNKNOWN_USER) {
    return (
      <View role="alert" style={[styles.page, { backgroundColor: Colors.WHITE }]}>
        <Notice
          text={messageOf(feed.error, 'This list could not be loaded.')}
          action="Open profile"
          onPress={() => push('ProfileDetail', { handle })}
          onRetry={feed.retry}
        />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <LikedItems
        title={`${isOwn ? 'My Liked' : name} ${genre} ${title}`}
        user={owner}
        feed={withRows(feed, liked)}
        category={category}
      />
      {liked.length ? (
        <FloatingButton
          text="Share"
          color={Colors.PRIMARY_BLUE}
          icon={<Image source={ZephrinImages.ShareIcon} alt="" tintColor={DefaultColors.WHITE} style={styles.icon} />}
          onPress={share}
        />
      ) : null}
    </View>
  );
});

Object.assign(RecentlyLikedGenreScreen, { navigationOptions: NavigationHeaders.defaultHeader() });

export default RecentlyLikedGenreScreen;

const styles = StyleSheet.create({ page: { flex: 1 }, icon: { width: 24, height: 24 } });
