import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { KINDS } from '@/core/constants/kinds';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { ResultType } from './richText/fragment';

interface Props {
  /**
   * Called when a button is pressed. Should insert `value` into the text or, for the type "photos", open the photo
   * picker.
   */
  populateInput?(what: { value: string; type: ResultType | 'photos' }): void;
  /** If set, a single button that attaches an item replaces the others. */
  onAttachItem?: () => void;
  itemCategory?: string;
  imageAttached?: boolean;
  style?: StyleProp<ViewStyle>;
}

const { HASHTAGS, MENTIONS } = KINDS.TEXT_RESULT_TYPES;
const SCREENPLAY = ['Shows', 'Movies'];

export function AutoTagButtons({ populateInput, onAttachItem, itemCategory = '', imageAttached, style }: Props) {
  if (onAttachItem) {
    const thing = SCREENPLAY.includes(itemCategory) ? 'show or movie' : itemCategory.toLowerCase();
    return <Pill text={`+ Add ${thing}`} wide onPress={onAttachItem} />;
  }
  return (
    <View style={[styles.row, style]}>
      <Pill text="#hashtags" onPress={() => populateInput?.({ value: '#', type: HASHTAGS })} />
      <Pill text="@people" onPress={() => populateInput?.({ value: '@', type: MENTIONS })} />
      {imageAttached ? null : <Pill text="+ Photo" onPress={() => populateInput?.({ value: '', type: 'photos' })} />}
    </View>
  );
}

function Pill({ text, wide, onPress }: { text: string; wide?: boolean; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      hitSlop={{ top: 6, bottom: 6 }}
      style={[styles.pill, wide && styles.wide, { borderColor: Colors.TEXT_BLACK_SOFT }]}
      onPress={onPress}
    >
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[TextStyles.regular, styles.text, { color: Colors.TEXT_BLACK_GREY }]}
      >
        {text}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 },
  pill: {
    width: 84,
    height: 32,
    borderWidth: 1,
    borderRadius: 32,
    marginRight: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  wide: { width: 200 },
  text: { lineHeight: 22 },
});
