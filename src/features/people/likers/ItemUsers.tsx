import { ItemService } from '@/api/ItemService';
import type { User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import type { ScreenProps } from '@/nav/params';
import { recent } from '@/records/recent';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { People } from '../components/People';

type Props = ScreenProps<'ItemUsers'>;

const titleOf = ({ params }: Props['route']) => params?.routeName ?? params?.item?.title ?? 'Likes';

export function ItemUsers({ route }: Props) {
  const { item, type, thirdPartyId = item?.thirdPartyId } = route.params ?? {};
  const category = item?.categories?.[0] ?? type;
  const feed = usePagedFeed<User>({
    keyOf: ({ _id }) => _id,
    recent: recent.of(`likes ${category} ${thirdPartyId}`),
    load(lastSeen, done) {
      // Items that users added themselves aren't in the catalog.
      if (!category || !thirdPartyId) return done(null, { rows: [] });
      ItemService.getItemLikes(category, thirdPartyId, lastSeen, (error, users) =>
        done(error, users && { rows: users, next: users.at(-1)?._id }),
      );
    },
  });
  return <People data={feed} origin="ItemUsers" empty="Nobody has liked this yet." />;
}
ItemUsers.navigationOptions = ({ route }: Pick<Props, 'route'>) => NavigationHeaders.shadowHeader(titleOf(route));

export default ItemUsers;
