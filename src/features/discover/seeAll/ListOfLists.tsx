import { observer } from 'mobx-react-lite';
import { wholeFeed } from '@/core/PagedFeed';
import type { List } from '@/core/types';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { ListBandCard } from '../components/bands/ListBandCard';
import { pageStyles } from './pageStyles';
import { useShownLists } from './useShownLists';

const keyOf = ({ _id }: List) => _id;
const renderRow = (list: List) => <ListBandCard data={list} width="100%" hideOverflowMenu origin="list of lists" />;

export const ListOfLists = observer(function ListOfLists({ route }: ScreenProps<'ListOfLists'>) {
  const { title, data } = route.params ?? {};
  const lists = useShownLists(Array.isArray(data) ? data : []);
  return (
    <PagedList
      feed={wholeFeed(lists, keyOf)}
      row={renderRow}
      label={title || 'Lists'}
      empty="There are no lists here. Find some on the Community page."
      gap={8}
      fixed
      contentContainerStyle={pageStyles.content}
    />
  );
});

export default Object.assign(ListOfLists, {
  navigationOptions: ({ route }: ScreenProps<'ListOfLists'>) =>
    NavigationHeaders.shadowHeader(route.params?.title ?? ''),
});
