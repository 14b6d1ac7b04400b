import { UserService } from '@/api/UserService';
import { idOf } from '@/core/refs';
import type { User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { People } from '@/features/people/components/People';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';

type Props = ScreenProps<'Likes'>;

const PAGE_SIZE = 100;

const keyOf = ({ _id }: User) => _id;

export function Likes({ route }: Props) {
  const { likes, title = 'Likes' } = route.params ?? {};
  const people = Array.isArray(likes) ? likes.filter((liker) => !!liker) : [];
  const feed = usePagedFeed<User, number>({
    keyOf,
    load(from = 0, done) {
      const page = people.slice(from, from + PAGE_SIZE);
      const next = from + PAGE_SIZE < people.length ? from + PAGE_SIZE : null;
      const known = page.filter((liker) => typeof liker === 'object');
      if (known.length === page.length) return done(null, { rows: known, next });
      UserService.getMultipleUsers(page.map(idOf).join(','), (error, users) =>
        done(error, users && { rows: users, next }),
      );
    },
  });
  return <People data={feed} origin={title} />;
}
Likes.navigationOptions = ({ route }: Pick<Props, 'route'>) =>
  NavigationHeaders.shadowHeader(route.params?.title ?? 'Likes');

export default Likes;
