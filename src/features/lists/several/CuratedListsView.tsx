import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { listEvents } from '@/analytics/events/lists';
import { ActiveFindService } from '@/api/ActiveFindService';
import { Constants } from '@/core/Constants';
import { withRows } from '@/core/PagedFeed';
import type { List } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import type { ScreenProps } from '@/nav/params';
import { isGone } from '@/records/isGone';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { CuratedListCard } from '../components/CuratedListCard';

/** Curated lists on one theme. */
interface StackedLists {
  category?: string;
  meta?: { header?: string; title?: string };
  stackedLists?: List[];
}

type Props = ScreenProps<'CuratedListsView'>;

/** Shows the lists in a curated stack. Loads them if the caller passes tags. */
export const CuratedListsView = observer(function CuratedListsView({ route }: Props) {
  const { stackedList: given = {}, tagsToFetch = [], origin = 'Unknown' } = route.params ?? {};
  const { Colors } = useTheme().Theme;
  const [stack, setStack] = useState(given);
  const { category = '' } = stack;

  const feed = usePagedFeed<List>({
    keyOf: ({ _id }) => _id,
    load(_, done) {
      if (!tagsToFetch.length) return done(null, { rows: given.stackedLists ?? [] });
      ActiveFindService.getLandingDataByTags(given.category ?? '', tagsToFetch, (error, slot) => {
        const found: StackedLists = { ...given, ...slot };
        if (slot) setStack(found);
        done(error ?? (slot ? null : 'These lists are no longer available.'), { rows: found.stackedLists ?? [] });
      });
    },
  });
  const isLoaded = feed.ended;
  useEffect(() => {
    if (isLoaded) listEvents.viewedStackedLists({ stackedList: stack, origin });
  }, [isLoaded, stack, origin]);

  return (
    <View style={[styles.ground, { backgroundColor: Colors.EEEEEE }]}>
      <PagedList
        feed={withRows(
          feed,
          feed.rows.filter((list) => !isGone(list)),
        )}
        row={(list) => (
          <CuratedListCard
            curatedList={{ category, list, meta: { description: list.description } }}
            origin={origin}
            style={styles.card}
          />
        )}
        label="Lists"
        empty="There are no lists here at the moment."
        placeholder={CARD_HEIGHT}
        gap={8}
        fixed
        contentContainerStyle={styles.page}
      />
    </View>
  );
});

export default Object.assign(CuratedListsView, {
  navigationOptions: ({ route }: Pick<Props, 'route'>) =>
    NavigationHeaders.shadowHeader(route.params?.stackedList?.meta?.header ?? ''),
});

const CARD_HEIGHT = 220;

const styles = StyleSheet.create({
  ground: { flex: 1 },
  page: { ...Columns.reading, padding: Constants.PAGE_SIDE, paddingBottom: 8 },
  card: { height: CARD_HEIGHT },
});
