import { StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  active: boolean;
  onPress(title: string): void;
  style?: StyleProp<ViewStyle>;
}

export function InviteButton({ title, active, onPress, style }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      role="tab"
      aria-selected={active}
      style={[styles.tab, { borderBottomColor: active ? Colors.DRAGONFRUIT : 'transparent' }, style]}
      onPress={() => !active && onPress(title)}
    >
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[TextStyles.small, TextStyles.semiBold, { color: active ? Colors.BLACK : Colors.BLACK_40 }]}
      >
        {title}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  // Sized by its label plus a share of the remaining width. On narrow phones, the labels of five equal tabs would
  // touch.
  tab: { flexGrow: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center', borderBottomWidth: 3 },
});
