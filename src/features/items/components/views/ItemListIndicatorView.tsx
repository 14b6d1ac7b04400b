import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import { ItemStateColors, ItemStates } from '@/core/ItemStates';
import { usePressGuard } from '@/core/pressGuard';
import type { Ask, Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { itemRecords } from '@/records/items/records';
import { itemStates } from '@/records/items/states';
import { ChevronDownIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item: Item;
  origin?: string;
  /** The ask that the item was suggested for. */
  ask?: Ask;
  /** Whether the item was suggested by Vesk, the built-in assistant. */
  isVesk?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Label for categories without states, such as places. */
const NO_STATE_LABEL = 'Add to Custom List';

/**
 * Displays the item's state, such as "Want to Watch". If the item can have a state but has none yet, a tap saves it.
 * Otherwise, a tap opens the same tray as the arrow, where the user can change the state or add the item to lists.
 */
export const ItemListIndicatorView = observer(function ItemListIndicatorView(props: Props) {
  const { item, origin, ask, isVesk, style } = props;
  const { itemStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const own = itemRecords.getItem(item) ?? item;
  const [firstList] = ItemStates.ItemStateOptions[own.categories?.[0] ?? ''] ?? [];
  // Places and web links don't display a state, although they are marked as done when the user rates them.
  const acted = !!firstList && itemStates.hasActedOnItemDirect(own);
  const label = (firstList && itemStates.getItemState(own)) ?? NO_STATE_LABEL;
  const text = label.replace(/^✓ /, '');
  const color = (acted && ItemStateColors(Colors)[label]) || Colors.BLACK;

  const extraTrackingProps = ask ? { 'Ask Id': ask._id, 'Ask Title': ask.askText, VeskRec: isVesk } : {};
  const openLists = () => push('AddToListModal', { extraTrackingProps, item: own, origin });
  const press = usePressGuard(() => {
    if (acted || !firstList) return openLists();
    itemStore.bookmark(own);
    RatingTracking.itemAddToList({ item: own, listName: firstList, origin, extraProps: extraTrackingProps });
  }, 200);

  return (
    <View
      style={[
        styles.pill,
        {
          borderColor: acted ? color : Colors.ITEM_STATE_PLAIN,
          backgroundColor: acted ? Colors.LISTS_ACTIVE : Colors.LISTS_INACTIVE,
        },
        style,
      ]}
    >
      <TouchableButton
        aria-label={text}
        aria-pressed={acted}
        hitSlop={HIT_SLOP}
        style={[styles.main, acted && styles.undivided]}
        onPress={() => press()}
      >
        <Text allowFontScaling={false} numberOfLines={2} style={[TextStyles.unlucky, TextStyles.bold]}>
          {acted ? <Text style={{ color }}>✓ </Text> : null}
          {text}
        </Text>
      </TouchableButton>
      {acted ? null : <View style={[styles.divider, { backgroundColor: Colors.ITEM_STATE_PLAIN }]} />}
      <TouchableButton
        aria-label="Choose lists"
        hitSlop={{ ...HIT_SLOP, right: 8 }}
        style={styles.arrow}
        onPress={openLists}
      >
        <ChevronDownIcon size={16} color={color} />
      </TouchableButton>
    </View>
  );
});

/** Extends the touch area, since the pill is only 38 points high. */
const HIT_SLOP = { top: 5, bottom: 5 };

const styles = StyleSheet.create({
  pill: {
    height: 38,
    maxWidth: '100%',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 2,
    borderRadius: 21,
  },
  main: { flexShrink: 1, height: '100%', justifyContent: 'center', paddingLeft: 14, paddingRight: 10 },
  // Without the divider, less space is needed. On phones that are 360 wide, "✓ Want to Watch" then fits on one line.
  undivided: { paddingRight: 0 },
  divider: { width: 1, height: 18 },
  arrow: { height: '100%', justifyContent: 'center', paddingLeft: 8, paddingRight: 12 },
});
