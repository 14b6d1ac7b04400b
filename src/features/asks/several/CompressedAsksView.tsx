import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { askEvents } from '@/analytics/events/asks';
import { Constants } from '@/core/Constants';
import type { Ask } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { isGone } from '@/records/isGone';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { CompressedAskView } from '../components/CompressedAskView';

type Props = ScreenProps<'CompressedAsksView'>;

export const CompressedAsksView = observer(function CompressedAsksView({ route }: Props) {
  const { asks = [], origin = 'Unknown' } = route.params ?? {};
  const { Layout } = useTheme().Theme;
  const feed = usePagedFeed<Ask>({ keyOf: ({ _id }) => _id, load: (_, done) => done(null, { rows: asks }) });
  useEffect(() => void askEvents.viewedAsks({ origin }), [origin]);

  return (
    <View style={Layout.background}>
      <PagedList
        feed={{ ...feed, rows: feed.rows.filter((ask) => !isGone(ask)) }}
        row={(found) => (
          <CompressedAskView ask={found} showAuthor onPress={(ask) => push('AskDetail', { ask: { ...ask }, origin })} />
        )}
        label="Asks"
        empty="No asks were found."
        placeholder={104}
        fixed
        contentContainerStyle={styles.page}
      />
    </View>
  );
});

export default Object.assign(CompressedAsksView, {
  navigationOptions: ({ route }: Pick<Props, 'route'>) =>
    NavigationHeaders.defaultHeader(route.params?.headerTitle ?? ''),
});

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingHorizontal: Constants.PAGE_SIDE, paddingBottom: 48 },
});
