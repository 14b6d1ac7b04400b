import { ScrollView } from 'react-native';
import { ListService } from '@/api/ListService';
import type { List } from '@/core/types';
import { ListCard } from '@/features/lists/components/ListCard';
import type { ScreenProps } from '@/nav/params';
import { Loader } from '@/ui/kit/Loader';
import { useTheme } from '@/ui/theme/useTheme';
import { feedStyles } from '../components/FeedRow';
import { useSingle } from './useSingle';

export function SingleFeedListView({ navigation, route }: ScreenProps<'SingleFeedListView'>) {
  const { Layout } = useTheme().Theme;
  const list = useSingle<List>({ navigation, route }, route.params?.listId, (id, done) =>
    ListService.getListById(id, null, null, done),
  );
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
}

export default SingleFeedListView;
