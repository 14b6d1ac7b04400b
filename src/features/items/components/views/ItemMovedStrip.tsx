import { StyleSheet, Text, View } from 'react-native';
import { ItemStateColors } from '@/core/ItemStates';
import { CheckCircle } from '@/ui/icons/CheckCircle';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title?: string;
  /** Label of the previous state. */
  from: string;
  /** Label of the current state, if the item has one. */
  to?: string;
  onUndo: () => void;
}

/** Replaces the row of an item that has left its list. */
export function ItemMovedStrip({ title, from, to, onUndo }: Props) {
  const { Colors, TextStyles, themeName } = useTheme().Theme;
  const ground = themeName === 'dark' ? Colors.ITEM_BACKGROUND : Colors.F9F9F9;
  const strong = TextStyles.semiBold;
  return (
    <View role="alert" style={[styles.strip, { backgroundColor: ground }]}>
      {to ? <CheckCircle size={24} fill={ItemStateColors(Colors)[from]} /> : null}
      <Text style={[TextStyles.regular, TextStyles.center, styles.text]}>
        <Text style={strong}>{title}</Text>
        {to ? ' moved to ' : ' removed from '}
        <Text style={strong}>{to ?? from}</Text> list.
      </Text>
      <TouchableButton hitSlop={12} onPress={onUndo}>
        <Text style={[TextStyles.regular, strong, styles.link]}>Undo</Text>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { alignItems: 'center', gap: 8, padding: 20, marginTop: 28 },
  text: { lineHeight: 20 },
  link: { textDecorationLine: 'underline' },
});
