import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { listEvents } from '@/analytics/events/lists';
import type { List } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import type { ScreenProps } from '@/nav/params';
import { isGone } from '@/records/isGone';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { BaseListCard } from '../components/BaseListCard';
import { COVER_HEIGHT } from '../components/ListCoverBlock';

type Props = ScreenProps<'CompressedListsView'>;

const row = (list: List) => <BaseListCard list={list} origin="Explore" />;

/** Shows the lists from a search as large covers. */
export const CompressedListsView = observer(function CompressedListsView({ route }: Props) {
  const { lists = [], origin = 'Unknown' } = route.params ?? {};
  const { Layout } = useTheme().Theme;
  const feed = usePagedFeed<List>({ keyOf: ({ _id }) => _id, load: (_, done) => done(null, { rows: lists }) });
  useEffect(() => listEvents.viewedLists({ origin }), [origin]);

  return (
    <View style={Layout.background}>
      <PagedList
        feed={{ ...feed, rows: feed.rows.filter((list) => !isGone(list)) }}
        row={row}
        label="Lists"
        empty="No lists were found."
        placeholder={COVER_HEIGHT}
        gap={8}
        fixed
        contentContainerStyle={styles.page}
      />
    </View>
  );
});

export default Object.assign(CompressedListsView, {
  navigationOptions: ({ route }: Pick<Props, 'route'>) =>
    NavigationHeaders.defaultHeader(route.params?.headerTitle ?? ''),
});

const styles = StyleSheet.create({ page: { ...Columns.reading, paddingBottom: 48 } });
