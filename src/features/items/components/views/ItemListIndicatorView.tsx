import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import { ItemStateColors, ItemStates } from '@/core/ItemStates';
import { usePressGuard } from '@/core/pressGuard';
import type { Ask, Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { ChevronDownIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item: Item;
  origin?: string;
  /** The ask that the item answers. */
  ask?: Ask;
  /** The companion suggested it. */
  isVesk?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** For items that have no states. */
const CUSTOM = 'Add to Custom List';

/** In which of the user's lists an item stands. Saves it with one tap; its arrow offers all lists. */
export const ItemListIndicatorView = observer(function ItemListIndicatorView(props: Props) {
  const { item, origin, ask, isVesk, style } = props;
  const { itemStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const own = itemStore.getItem(item) ?? item;
  const state = itemStore.getItemState(own);
  // A rated place is in none of the lists that the pill could name.
  const acted = !!state && itemStore.hasActedOnItemDirect(own);
  const label = state ?? CUSTOM;
  const text = label.replace(/^✓ /, '');
  const color = (acted && ItemStateColors(Colors)[label]) || Colors.BLACK;

  const extraTrackingProps = ask ? { 'Ask Id': ask._id, 'Ask Title': ask.askText, VeskRec: isVesk } : {};
  const openLists = () => push('AddToListModal', { extraTrackingProps, item: own, origin });
  const press = usePressGuard(() => {
    const category = own.categories?.[0] || 'Misc';
    const listName = category === 'Misc' ? 'My Stuff' : ItemStates.ItemStateOptions[category]?.[0];
    if (acted || !listName) return openLists();
    itemStore.bookmark(own);
    RatingTracking.itemAddToList({ item: own, listName, origin, extraProps: extraTrackingProps });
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
        hitSlop={REACH}
        style={styles.main}
        onPress={() => press()}
      >
        <Text allowFontScaling={false} numberOfLines={1} style={[TextStyles.unlucky, TextStyles.bold]}>
          {acted ? <Text style={{ color }}>✓ </Text> : null}
          {text}
        </Text>
      </TouchableButton>
      {acted ? null : <View style={[styles.divider, { backgroundColor: Colors.ITEM_STATE_PLAIN }]} />}
      <TouchableButton
        aria-label="Choose lists"
        hitSlop={{ ...REACH, right: 8 }}
        style={styles.arrow}
        onPress={openLists}
      >
        <ChevronDownIcon size={16} color={color} />
      </TouchableButton>
    </View>
  );
});

/** The pill is a little low for a finger. */
const REACH = { top: 5, bottom: 5 };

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
  divider: { width: 1, height: 18 },
  arrow: { height: '100%', justifyContent: 'center', paddingLeft: 8, paddingRight: 12 },
});
