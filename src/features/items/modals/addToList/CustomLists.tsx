import { observer } from 'mobx-react-lite';
import { FlatList, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ratings } from '@/analytics/tracking/ratings';
import { FeedService } from '@/api/FeedService';
import { Constants } from '@/core/Constants';
import { messageOf } from '@/core/messageOf';
import type { Item, List } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStores } from '@/features/stores/StoreContext';
import { screens } from '@/nav/screens';
import { session } from '@/session/session';
import { CheckBoxEmpty, CheckBoxFull } from '@/ui/icons/CheckBoxes';
import { Loader } from '@/ui/kit/Loader';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item: Item;
  category: string;
  report: { item: Item; origin: string; extraProps?: object };
}

const newestFirst = (one: List, other: List) => (other.lastUpdateDate ?? '').localeCompare(one.lastUpdateDate ?? '');

/** The user's own lists of the item's category. Each tap puts the item in or takes it out at once. */
export const CustomLists = observer(function CustomLists({ item, category, report }: Props) {
  const { itemStore, listStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const window = useWindowDimensions();
  const listsNow = () => itemStore.getItem(item)?.belongsToLists ?? [];
  const held = listsNow();

  const { rows, busy, error, more, retry, change } = usePagedFeed<List>({
    keyOf: ({ _id }) => _id,
    load: (cursor, done) =>
      FeedService.getListsFeed(session.userId, cursor, category, (failure, page) =>
        done(failure, page && { rows: (page.lists ?? []).slice().sort(newestFirst), next: page.next }),
      ),
  });

  const toggle = (list: List) => {
    const event = { ...report, listName: list.title };
    // Not what was drawn last: quick taps come before the next drawing.
    if (listsNow().includes(list._id)) {
      ratings.removeFromCustomList(event);
      listStore.removeItemFromList(item, list);
    } else {
      ratings.addToCustomList(event);
      listStore.addItemToList(item, list);
    }
  };

  const makeList = () => {
    const created = (list: List) => {
      change((lists) => [...lists, list]);
      ratings.addToCustomList({ ...report, listName: list.title });
      listStore.addItemToList(item, list);
    };
    screens.gotoCreateList(category, { items: [item], callback: created });
  };

  const empty = busy ? (
    <Loader wrapperStyle={styles.note} />
  ) : error ? (
    <TouchableButton style={styles.note} onPress={retry}>
      <Text style={[TextStyles.h5, TextStyles.center]}>{messageOf(error, 'Your lists could not be loaded.')}</Text>
      <Text style={[TextStyles.h5, styles.again, { color: Colors.PRIMARY_BLUE }]}>Try again</Text>
    </TouchableButton>
  ) : (
    <View style={styles.note}>
      <Text style={[TextStyles.h5, TextStyles.center, { color: Colors.BLACK_65 }]}>
        You have no lists of this kind yet. Make your first one below.
      </Text>
    </View>
  );

  return (
    <>
      <FlatList
        data={rows}
        extraData={held}
        keyExtractor={({ _id }) => _id}
        style={styles.list}
        onEndReached={more}
        onEndReachedThreshold={0.5}
        // A page that does not fill the tray can't be scrolled to its end.
        onContentSizeChange={(_width, height) => rows.length > 0 && height < window.height && more()}
        ListEmptyComponent={empty}
        ListFooterComponent={
          rows.length && busy === 'more' ? (
            <Loader size="small" />
          ) : rows.length && error ? (
            <TouchableButton style={styles.row} onPress={retry}>
              <Text style={[TextStyles.h5, { color: Colors.PRIMARY_BLUE }]}>Load more lists</Text>
            </TouchableButton>
          ) : null
        }
        renderItem={({ item: list }) => {
          const isIn = held.includes(list._id);
          return (
            <TouchableButton role="checkbox" aria-checked={isIn} style={styles.row} onPress={() => toggle(list)}>
              <Text numberOfLines={1} style={[TextStyles.h5_5, styles.title]}>
                {list.title}
              </Text>
              {isIn ? <CheckBoxFull /> : <CheckBoxEmpty stroke={Colors.BLACK} />}
            </TouchableButton>
          );
        }}
      />
      <TouchableButton
        style={[styles.footer, { borderColor: Colors.BLACK_15, marginBottom: bottom }]}
        onPress={makeList}
      >
        <Text numberOfLines={1} style={[TextStyles.h3, { color: Colors.PRIMARY_BLUE }]}>
          + New {Constants.SINGULAR_CATEGORY[category] ?? ''} List
        </Text>
      </TouchableButton>
    </>
  );
});

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { height: 56, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, marginRight: 12 },
  note: { paddingVertical: 48, paddingHorizontal: 32 },
  again: { textAlign: 'center', marginTop: 12 },
  footer: { height: 54, alignItems: 'center', justifyContent: 'center', borderTopWidth: StyleSheet.hairlineWidth },
});
