import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle, LayoutAnimation } from 'react-native';
import { isNewImport } from '@/core/items/isNewImport';
import type { ShownItem } from '@/core/ShownItem';
import type { Ask, Item, List } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { startGrace } from '@/platform/doubleTaps';
import { itemRecords } from '@/records/items/records';
import { itemStates } from '@/records/items/states';
import { undoRecord } from '@/records/items/undoRecord';
import { useTheme } from '@/ui/theme/useTheme';
import type { ActiveStreaming } from '../images/ItemDogear';
import { ItemDetailsView } from './ItemDetailsView';
import { ItemMovedStrip } from './ItemMovedStrip';
import { ItemOverflow } from './ItemOverflow';
import { openItem } from './openItem';
import { TouchableItemView } from './TouchableItemView';

interface Props {
  item: ShownItem;
  list?: List;
  ask?: Ask;
  origin?: string;
  style?: StyleProp<ViewStyle>;
  activeStreaming?: ActiveStreaming;
  noImage?: boolean;
  activeHashtag?: string;
  disableRecBy?: boolean;
  disableReview?: boolean;
  /** Displays a small row that opens the item when pressed anywhere. */
  feedStyleCard?: boolean;
  isSuggestion?: boolean;
  isVesk?: boolean;
  showBottomSeparator?: boolean;
  /** Highlights items that are new in the user's lists. */
  enableIndicator?: boolean;
  /** Whether the row is in one of the standard My Stuff lists, such as "Want to Watch". */
  fromMasterList?: boolean;
  /** When the item moves to another list, replaces the row with a message and an Undo button. */
  enableUndo?: boolean;
  /**
   * Create one for each list with `enableUndo`. It keeps the messages of rows that are unmounted because they are far out
   * of view.
   */
  firstStates?: FirstStates;
}

const readState = (item: Item) => ({
  label: itemStates.getItemState(item) ?? '',
  isActedOn: itemStates.hasActedOnItemDirect(item),
  marks: undoRecord(item),
});

/** The states of items when their rows first appeared. */
export type FirstStates = Map<Item, ReturnType<typeof readState>>;

/** Returns whether an item has left its list since the row appeared, and a function that undoes the move. */
function useStateChange(item: Item, enabled: boolean, firstStates?: FirstStates) {
  const { itemStore } = useStores();
  const [first] = useState(() => {
    const state = firstStates?.get(item) ?? readState(item);
    firstStates?.set(item, state);
    return state;
  });
  const [shown, setShown] = useState(false);

  useEffect(() => {
    if (!enabled) return undefined;
    let wasShown = false;
    const hasMoved = () => {
      // An item without a state has the label "Want to Watch", too.
      const isStateSame =
        itemStates.getItemState(item) === first.label && itemStates.hasActedOnItemDirect(item) === first.isActedOn;
      // If the item has returned to its old state, its date tells why. Undo and a rejected move also restore the old
      // date, so the item counts as not moved. If the user has moved it back by hand, it has a new date and counts as
      // moved.
      if (!isStateSame || (wasShown && item.myStuffLastUpdateDate !== first.marks.myStuffLastUpdateDate)) return true;
      // "Undo" must keep a rating that the user has given since the row appeared.
      first.marks = undoRecord(item);
      return false;
    };
    const show = (moved: boolean, before?: boolean) => {
      if (moved === wasShown) return;
      wasShown = moved;
      if (moved && before !== undefined) startGrace(); // the next row moves under the finger
      // Don't animate a row that has just been mounted, because the user is scrolling.
      if (before !== undefined) LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
      setShown(moved);
    };
    return reaction(hasMoved, show, { fireImmediately: true });
  }, [enabled, first, item, itemStore]);

  return {
    shown,
    from: first.label,
    to: itemStates.hasActedOnItemDirect(item) ? (itemStates.getItemState(item) ?? '') : undefined,
    undo() {
      startGrace(); // the row comes back under the finger
      itemStore.undoItemStateChange(item, first.marks);
    },
  };
}

/** The app's standard row for an item. */
export const LargeItemViewStars = observer(function LargeItemViewStars(props: Props) {
  const { item, enableUndo = false } = props;
  const own: Item = itemRecords.getItem(item) ?? item;
  const move = useStateChange(own, enableUndo, props.firstStates);
  if (move.shown) return <ItemMovedStrip title={item.title} from={move.from} to={move.to} onUndo={move.undo} />;
  return <Row {...props} own={own} />;
});

const Row = observer(function Row({ own, ...props }: Props & { own: Item }) {
  const { item, origin, feedStyleCard, enableIndicator = false } = props;
  const { isNewFromToday } = useStores().itemStore;
  const { Colors } = useTheme().Theme;
  const isNew = enableIndicator && (isNewImport(own) || isNewFromToday(item));
  const style = [
    styles.row,
    props.showBottomSeparator &&
      (props.noImage ? styles.aboveSeparator : [styles.separated, { borderColor: Colors['1C1C1E_12'] }]),
    isNew && { backgroundColor: Colors.GOOD_READS },
    props.style,
  ];

  const content = (
    <>
      <TouchableItemView
        item={own}
        origin={origin}
        activeStreaming={props.activeStreaming}
        noImage={props.noImage}
        feedStyleCard={feedStyleCard}
        isSuggestion={props.isSuggestion}
      />
      <View style={styles.details}>
        <ItemDetailsView
          item={item}
          ask={props.ask}
          list={props.list}
          origin={origin}
          activeHashtag={props.activeHashtag}
          disableRecBy={props.disableRecBy}
          disableReview={props.disableReview}
          feedStyleCard={feedStyleCard}
          isVesk={props.isVesk}
        />
        {isNew ? (
          <View
            accessible
            role="img"
            aria-label="New"
            style={[styles.dot, props.fromMasterList && styles.underMenu, { backgroundColor: Colors.PERSIMMON }]}
          />
        ) : null}
      </View>
      {props.fromMasterList ? <ItemOverflow item={own} /> : null}
      {props.showBottomSeparator && props.noImage ? (
        <View style={[styles.separator, { backgroundColor: Colors['1C1C1E_12'] }]} />
      ) : null}
    </>
  );
  if (!feedStyleCard) {
    return (
      <View role="group" aria-label={item.title} style={style}>
        {content}
      </View>
    );
  }
  // The poster is the button for keyboards and screen readers, since buttons can't be nested.
  return (
    <Pressable tabIndex={-1} accessible={false} style={style} onPress={() => openItem(item, { origin })}>
      {content}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingTop: 28, gap: 16 },
  details: { flex: 1 },
  // Extends to the edges of the surrounding card.
  separated: { marginHorizontal: -16, paddingHorizontal: 16, paddingBottom: 11.5, borderBottomWidth: 0.5 },
  aboveSeparator: { paddingBottom: 12 },
  // A separate element, because a border would end at the edge of the row. The line also runs below the poster to the
  // left of the row.
  separator: { position: 'absolute', left: -146, right: -16, bottom: 0, height: 0.5 },
  dot: { position: 'absolute', top: 0, right: 0, width: 12, height: 12, borderRadius: 6 },
  underMenu: { top: 14, right: -2 },
});
