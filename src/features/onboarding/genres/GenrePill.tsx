import { StyleSheet, Text } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  name: string;
  color: string;
  isChosen: boolean;
  onPress: () => void;
}

export function GenrePill({ name, color, isChosen, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const toggle = usePressGuard(onPress);
  const look = isChosen
    ? { backgroundColor: color, borderColor: color }
    : { backgroundColor: Colors.CTA_BACKGROUND, borderColor: Colors.ITEM_OUTLINE };
  return (
    <TouchableButton aria-pressed={isChosen} style={[styles.pill, look]} onPress={() => toggle()}>
      <Text style={[TextStyles.h6, TextStyles.semiBold, { color: isChosen ? DefaultColors.WHITE : Colors.BLACK_65 }]}>
        {name}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  pill: { minHeight: 44, paddingHorizontal: 18, borderRadius: 22, borderWidth: 1, justifyContent: 'center' },
});
