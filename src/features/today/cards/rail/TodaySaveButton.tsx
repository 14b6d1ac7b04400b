import { observer } from 'mobx-react-lite';
import { useImperativeHandle, type Ref } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import { Constants } from '@/core/Constants';
import { ItemStates } from '@/core/ItemStates';
import { usePressGuard } from '@/core/pressGuard';
import type { Item } from '@/core/types';
import { showStateToast } from '@/features/items/showStateToast';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { itemStates } from '@/records/items/states';
import { undoRecord } from '@/records/items/undoRecord';
import { ZephrinLottieConfig } from '@/ui/art/ZephrinLottieConfig';
import { ZephrinLottieView } from '@/ui/art/ZephrinLottieView';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useSavedLook } from './useSavedLook';

export interface SaveControls {
  /** Saves the item. Unlike the button, doesn't open `AddToListModal` if the item is already saved. */
  bookmark(): void;
}

interface Props {
  item: Item;
  origin: string;
  extraTrackingProps?: object;
  onItemActedOn?: (item?: Item) => void;
  /** Despite its name, called on a long press. The button itself handles a short press. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<SaveControls>;
}

/** Delay before the icon is reset after the user has removed the item from their lists. */
const RESET_DELAY_MS = 1000;

export const TodaySaveButton = observer(function TodaySaveButton(props: Props) {
  const { item, origin, extraTrackingProps, onItemActedOn, onPress, style, ref } = props;
  const { itemStore } = useStores();
  const acted = itemStates.hasActedOnItem(item);
  const animation = useSavedLook(acted);

  const bookmark = () => {
    const before = undoRecord(item);
    itemStore.bookmark(item, () => onItemActedOn?.(item));
    const label = ItemStates.ItemStateOptions[item.categories?.[0] ?? '']?.[0] ?? '';
    RatingTracking.itemAddToList({ item, listName: label, origin });
    showStateToast(item, label, before);
  };
  useImperativeHandle(ref, () => ({ bookmark }));

  const openLists = () =>
    push('AddToListModal', {
      item,
      origin,
      extraTrackingProps,
      onItemActedOn: (changed: Item = item) =>
        setTimeout(() => !itemStates.hasActedOnItem(changed) && animation.current?.reset(), RESET_DELAY_MS),
    });
  const press = usePressGuard(() => (itemStates.hasActedOnItem(item) ? openLists() : bookmark()), 200);

  return (
    <View style={[styles.slot, style]}>
      <TouchableButton
        aria-label={acted ? 'Saved, choose lists' : 'Save'}
        aria-pressed={acted}
        activeOpacity={Constants.ITEM_ACTION_OPACITY}
        hitSlop={{ top: 4, left: 12, right: 12 }}
        onPress={() => press()}
        onLongPress={onPress}
      >
        <ZephrinLottieView ref={animation} source={ZephrinLottieConfig.ColorfulSave} style={styles.icon} />
      </TouchableButton>
    </View>
  );
});

const styles = StyleSheet.create({
  slot: { width: 44, marginBottom: 8, alignItems: 'center' },
  icon: { width: 40, height: 40 },
});
