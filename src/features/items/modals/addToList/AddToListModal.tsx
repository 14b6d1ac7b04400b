import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { ItemStates } from '@/core/ItemStates';
import { usePressGuard } from '@/core/pressGuard';
import type { Item, List } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { overlays } from '@/nav/overlays';
import { itemRecords } from '@/records/items/records';
import { itemStates } from '@/records/items/states';
import { undoRecord } from '@/records/items/undoRecord';
import { ChevronLeftIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { withBottomTray } from '@/ui/kit/tray/withBottomTray';
import { useTheme } from '@/ui/theme/useTheme';
import { isInList } from '../../isInList';
import { showStateToast } from '../../showStateToast';
import { TitleAction, TitleBar } from '../TitleBar';
import { CustomLists } from './CustomLists';
import { StateRows } from './StateRows';

const FULL_HEIGHT_INDEX = 3;
const SAVE_GUARD_MS = 600;

/** Gives an item a state such as "Want to Read", or adds it to the user's own lists. */
const AddToListContent = observer(function AddToListContent({ route, tray }: TrayContentProps<'AddToListModal'>) {
  const { item = {} as Item, origin = 'Add To List Modal', extraTrackingProps, onItemActedOn } = route.params ?? {};
  const { Colors } = useTheme().Theme;
  const category = item.categories?.[0] ?? 'Misc';
  const labels = ItemStates.ItemStateOptions[category] ?? [];
  const report = { item, origin, extraProps: extraTrackingProps };

  const [labelBefore] = useState(() =>
    labels.length && itemStates.hasActedOnItem(item) ? itemStates.getItemState(item) : undefined,
  );
  const [label, setLabel] = useState(labelBefore);
  /** The lists that the user has tapped, by id, and whether they contained the item before. */
  const [toggled] = useState(() => new Map<string, { list: List; wasIn: boolean }>());
  const [showsLists, setShowsLists] = useState(category === 'Misc');

  useEffect(() => {
    RatingTracking.initiatedAddToList(report);
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the tray opens
  }, []);

  useEffect(() => tray.followContent(), [tray]);

  const openLists = () => {
    tray.snapTo(FULL_HEIGHT_INDEX);
    setShowsLists(true);
  };
  const cancel = () => {
    RatingTracking.canceledAddtoList(report);
    tray.close();
  };
  const save = usePressGuard(() => {
    const changes = Array.from(toggled.values(), ({ list, wasIn }) => Number(isInList(item, list)) - Number(wasIn));
    showMembershipToast(changes.reduce((sum, change) => sum + change, 0));
    if (label !== labelBefore) {
      saveState({ ...report, label, labels, offersUndo: !showsLists });
      onItemActedOn?.(item);
    }
    tray.close();
  }, SAVE_GUARD_MS);

  return (
    <View style={styles.fill}>
      <TitleBar
        hasLine
        title={showsLists ? 'Add to Custom List' : 'Add to My Stuff'}
        left={
          showsLists ? (
            <TouchableButton aria-label="Close" style={styles.chevron} onPress={tray.close}>
              <ChevronLeftIcon fill={Colors.BLACK} />
            </TouchableButton>
          ) : (
            <TitleAction text="Cancel" color={Colors.BLACK} onPress={cancel} />
          )
        }
        right={<TitleAction text="Save" color={Colors.PRIMARY_BLUE} onPress={save} />}
      />
      {showsLists ? (
        <CustomLists
          item={item}
          category={category}
          report={report}
          onToggle={(list, wasIn) => toggled.has(list._id) || toggled.set(list._id, { list, wasIn })}
          scroll={tray.scroll}
        />
      ) : (
        <StateRows
          labels={labels}
          selected={label}
          onSelect={(tapped) => setLabel(tapped === label ? undefined : tapped)}
          onOpenLists={openLists}
        />
      )}
    </View>
  );
});

interface Change {
  item: Item;
  origin: string;
  extraProps?: object;
  /** The selected state. If omitted, the item is removed from My Stuff. */
  label?: string;
  /** The category's states: saved, in progress, done. */
  labels: readonly string[];
  offersUndo: boolean;
}

function saveState({ label, labels, offersUndo, ...report }: Change) {
  const { item } = report;
  const { itemStore } = globalRootStore;
  const before = undoRecord(itemRecords.getItem(item) ?? item);
  if (!label) return itemStore.removeFromMyStuff(item);

  const state = labels.indexOf(label);
  if (state === 1) itemStore.markInProgress(item);
  else if (state === 2) {
    itemStore.markDone(item);
    itemEvents.completedItem({ ...report, addTipContext: false });
  } else itemStore.bookmark(item);

  RatingTracking.itemAddToList({ ...report, listName: label });
  if (offersUndo) showStateToast(item, label, before);
}

function showMembershipToast(difference: number) {
  if (!difference) return;
  const count = Math.abs(difference);
  overlays.showToast({
    position: 'flex-end',
    toastType: 'Saved Item',
    origin: 'Save Button',
    isToday: true,
    message: `${difference > 0 ? 'Added to' : 'Removed from'} ${count} ${count === 1 ? 'List' : 'Lists'}`,
    duration: 4500,
    pointerEvents: 'auto',
    toastStyles: { paddingVertical: 0, paddingHorizontal: 0 },
    callback: () => difference > 0 && EventEmitterManager.emit(null, Constants.EVENTS.SHOW_SAVES_TAB_PIP),
  });
}

export const AddToListModal = withBottomTray<'AddToListModal'>(
  Object.assign(AddToListContent, { defaultProps: { snapShort: 450, scrollsItself: true } }),
);
export default AddToListModal;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  chevron: { ...touchSquare, marginVertical: -5 },
});
