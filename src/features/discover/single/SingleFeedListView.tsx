import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import { ListService } from '@/api/ListService';
import type { List } from '@/core/types';
import { ListCard } from '@/features/lists/components/ListCard';
import type { ScreenProps } from '@/nav/params';
import { useCloseWhen } from '@/nav/useCloseWhen';
import { isGone } from '@/records/isGone';
import { Loader } from '@/ui/kit/Loader';
import { useTheme } from '@/ui/theme/useTheme';
import { feedStyles } from '../components/FeedRow';
import { useSingle } from './useSingle';

export const SingleFeedListView = observer(function SingleFeedListView(props: ScreenProps<'SingleFeedListView'>) {
  const { route } = props;
  const { Layout } = useTheme().Theme;
  const list = useSingle<List>(props, route.params?.listId, (id, done) =>
    ListService.getListById(id, null, null, done),
  );
  // The user can delete the list on its own page, which opens from here.
  useCloseWhen(!!list && isGone(list), props);
  if (!list) return <Loader size="small" />;
  return (
    <ScrollView
      style={Layout.background}
      contentContainerStyle={feedStyles.content}
      showsVerticalScrollIndicator={false}
    >
      <ListCard list={list} origin="Single-List-View" hideAddComment />
    </ScrollView>
  );
});

export default SingleFeedListView;
