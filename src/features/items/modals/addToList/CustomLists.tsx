import { StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import { FeedService } from '@/api/FeedService';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import type { Item, List } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStores } from '@/features/stores/StoreContext';
import { screens } from '@/nav/screens';
import { session } from '@/session/session';
import { CheckBoxEmpty, CheckBoxFull } from '@/ui/icons/CheckBoxes';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { useTheme } from '@/ui/theme/useTheme';
import { isInList } from '../../isInList';
import { singularOf } from '../singularOf';

interface Props {
  item: Item;
  category: string;
  report: { item: Item; origin: string; extraProps?: object };
  /** Called before the item is added to or removed from a list. `wasIn` tells whether the list contained it. */
  onToggle(list: List, wasIn: boolean): void;
  scroll: TrayContentProps['tray']['scroll'];
}

const newestFirst = (one: List, other: List) => (other.lastUpdateDate ?? '').localeCompare(one.lastUpdateDate ?? '');

/** The user's own lists in the item's category. Each tap adds or removes the item immediately. */
export function CustomLists({ item, category, report, onToggle, scroll }: Props) {
  const { listStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();

  const feed = usePagedFeed<List>({
    keyOf: ({ _id }) => _id,
    load: (cursor, done) =>
      FeedService.getListsFeed(session.userId, cursor, category, (failure, page) =>
        done(failure, page && { rows: (page.lists ?? []).slice().sort(newestFirst), next: page.next }),
      ),
  });

  const toggle = (list: List) => {
    const event = { ...report, listName: list.title };
    // Read the current lists, because quick taps can arrive before the next render.
    const wasIn = isInList(item, list);
    onToggle(list, wasIn);
    if (wasIn) {
      RatingTracking.removeFromCustomList(event);
      listStore.removeItemFromList(item, list);
    } else {
      RatingTracking.addToCustomList(event);
      listStore.addItemToList(item, list);
    }
  };

  const makeList = () => {
    const created = (list: List) => {
      feed.change((others) => [list, ...others]);
      onToggle(list, false);
      RatingTracking.addToCustomList({ ...report, listName: list.title });
      listStore.addItemToList(item, list);
    };
    screens.gotoCreateList(category, { items: [item], callback: created });
  };

  const drawRow = (list: List) => (
    <ListRow title={list.title} isIn={isInList(item, list)} onToggle={() => toggle(list)} />
  );

  return (
    <>
      <PagedList
        feed={feed}
        row={drawRow}
        label="Your lists"
        empty="You have no lists of this kind yet. Make your first one below."
        placeholder={ROW}
        fixed
        {...scroll}
        style={styles.list}
      />
      <TouchableButton
        style={[styles.footer, { borderColor: Colors.BLACK_15, marginBottom: bottom }]}
        onPress={makeList}
      >
        <Text numberOfLines={1} style={[TextStyles.h3, { color: Colors.PRIMARY_BLUE }]}>
          + New {singularOf(category) ?? ''} List
        </Text>
      </TouchableButton>
    </>
  );
}

const ROW = 56;

function ListRow({ title, isIn, onToggle }: { title?: string; isIn: boolean; onToggle(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const toggle = usePressGuard(onToggle);
  return (
    <TouchableButton role="checkbox" aria-checked={isIn} style={styles.row} onPress={() => toggle()}>
      <Text numberOfLines={2} style={[TextStyles.h5_5, styles.title]}>
        {title}
      </Text>
      {isIn ? <CheckBoxFull /> : <CheckBoxEmpty stroke={Colors.BLACK} />}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { height: ROW, paddingHorizontal: Constants.PAGE_SIDE, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, marginRight: 12 },
  footer: { height: 54, alignItems: 'center', justifyContent: 'center', borderTopWidth: StyleSheet.hairlineWidth },
});
