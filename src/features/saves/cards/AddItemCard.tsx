import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { push } from '@/nav/navigationRef';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { addTitle, type ItemState } from './categories';

interface Props {
  category: string;
  origin: string;
  /** The state for new items, such as "bookmarked". If omitted, the user selects a state for each item. */
  itemState?: ItemState;
  style?: StyleProp<ViewStyle>;
}

const POSTER_WIDTH = 120;

export const openItemPicker = (category: string, origin: string, itemState?: ItemState) =>
  push('ItemSelection', {
    category,
    origin,
    itemState,
    useNewItemView: !itemState,
    title: addTitle(category),
    isMyStuff: true,
  });

export function AddItemCard({ category, origin, itemState, style }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const height = POSTER_WIDTH * (Constants.ITEM_IMAGE_SCALING[category] ?? 1);
  return (
    <TouchableButton
      aria-label={addTitle(category)}
      style={[styles.card, style]}
      onPress={() => openItemPicker(category, origin, itemState)}
    >
      <View style={[styles.poster, { height, backgroundColor: Colors.WHITE, borderColor: Colors.C7C7CC }]}>
        <PlusIcon fill={Colors.BLACK} />
      </View>
      <Text style={[TextStyles.h5_5, TextStyles.semiBold, styles.text]}>{addTitle(category)}</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 16 },
  poster: {
    width: POSTER_WIDTH,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { flex: 1 },
});
