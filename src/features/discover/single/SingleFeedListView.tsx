import { when } from 'mobx';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { ListService } from '@/api/ListService';
import type { List } from '@/core/types';
import { ListCard } from '@/features/lists/components/ListCard';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { lists } from '@/records/tables';
import { Loader } from '@/ui/kit/Loader';
import { useTheme } from '@/ui/theme/useTheme';
import { feedStyles } from '../components/FeedRow';
import { useSingle } from './useSingle';

export function SingleFeedListView({ navigation, route }: ScreenProps<'SingleFeedListView'>) {
  const { Layout } = useTheme().Theme;
  const list = useSingle<List>({ navigation, route }, route.params?.listId, (id, done) =>
    ListService.getListById(id, null, null, done),
  );
  // The user can delete the list on its own page, which opens from here.
  useEffect(() => {
    if (!list) return undefined;
    return when(
      () => !!lists.of(list).archived,
      () => closeSelf({ navigation, route }),
    );
  }, [list, navigation, route]);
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
