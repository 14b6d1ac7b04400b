import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { UserService } from '@/api/UserService';
import { NO_REASON } from '@/core/messageOf';
import { withRows } from '@/core/PagedFeed';
import { getShortName } from '@/core/personNames';
import type { Item } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { CATEGORIES, type Category } from '../digest/useDigest';
import { LikedItems } from './LikedItems';
import { stillLiked } from './stillLiked';

/** The latest liked titles in a category. The profile passes them, but a page that was reloaded fetches them. */
export const RecentlyLikedScreen = observer(function RecentlyLikedScreen({
  route,
}: ScreenProps<'RecentlyLikedScreen'>) {
  const { user: given, userId = '', category = '', items } = route.params ?? {};
  const [user, setUser] = useState(given);
  const feed = usePagedFeed<Item>({
    keyOf: ({ _id, thirdPartyId }) => String(_id ?? thirdPartyId),
    load(_cursor, done) {
      if (items) return done(null, { rows: items });
      UserService.getBasicUserById(userId, (failure, found) => {
        if (!found) return done(failure ?? NO_REASON);
        setUser(found);
        void UserService.getUserCategoryDigest(found._id).then(({ error, result }) => {
          const liked = result?.categories?.[CATEGORIES[category as Category]]?.items ?? [];
          done(error, { rows: liked.filter((item) => !!item?.thirdPartyId) });
        });
      });
    },
  });
  const whose = user?._id === session.userId ? 'My' : `${getShortName(user ?? {})}'s`;
  return (
    <LikedItems
      title={`${whose} Recently Rated ${category}`}
      user={user}
      feed={withRows(feed, stillLiked(feed.rows, user?._id))}
      category={category}
      showUserRating
    />
  );
});

Object.assign(RecentlyLikedScreen, { navigationOptions: NavigationHeaders.defaultHeader() });

export default RecentlyLikedScreen;
