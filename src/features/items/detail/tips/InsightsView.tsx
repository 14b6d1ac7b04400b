import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { CommentEvent } from '@/core/models/CommentEvent';
import { wholeFeed } from '@/core/PagedFeed';
import type { Comment } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { itemRecords } from '@/records/items/records';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { InsightView } from './InsightView';

const keyOf = ({ _id }: Comment) => _id;

/** Displays the tips that the caller passes. Users who recommend the title can add one. */
export const InsightsView = observer(function InsightsView({ route }: ScreenProps<'InsightsView'>) {
  const { commentStore } = useStores();
  const { Colors } = useTheme().Theme;
  const { item, insights = [], onInsightDeletion } = route.params ?? {};
  const [added, setAdded] = useState<Comment[]>([]);
  const own = (item && itemRecords.getItem(item)) ?? undefined;

  // The header also counts tips that were already deleted when the page opened, although they aren't displayed. It
  // doesn't count tips that the user deletes on this page.
  const isLeft = (tip: Comment) => !!tip.archived || !commentStore.getComment(tip).archived;
  const tips = [...added, ...insights].filter(isLeft);
  const title = `${tips.length} Tips`;
  const mayAdd = own?.recommended === true;

  useHeaderOptions(
    useCallback(() => {
      const callback = (tip?: Comment) => tip && setAdded((before) => [tip, ...before]);
      const write = () =>
        overlays.open(
          'commentComposer',
          new CommentEvent({ item: own, context: 'tip', fromActionModal: false, callback }),
        );
      return {
        ...NavigationHeaders.shadowHeader(title),
        ...(mayAdd && NavigationHeaders.rightTextAction('New tip', write)),
      };
    }, [title, mayAdd, own]),
  );

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <PagedList
        feed={wholeFeed(tips, keyOf)}
        row={(tip) => (
          <InsightView
            insight={tip}
            sourceItem={item}
            onInsightDeletion={onInsightDeletion}
            style={[styles.tip, { borderColor: Colors.ITEM_SEPARATOR }]}
          />
        )}
        label="Tips"
        empty="Nobody has left a tip yet."
        fixed
      />
    </View>
  );
});

export default InsightsView;

const styles = StyleSheet.create({
  page: { flex: 1 },
  tip: {
    ...Columns.reading,
    paddingHorizontal: Constants.FEED_SIDE,
    paddingVertical: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
});
