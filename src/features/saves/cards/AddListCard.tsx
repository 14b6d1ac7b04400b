import { StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { screens } from '@/nav/screens';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { ListCover } from './ListCover';

interface Props {
  category: string;
  origin: string;
  style?: StyleProp<ViewStyle>;
}

export function AddListCard({ category, origin, style }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      aria-label="New custom list"
      style={[styles.card, style]}
      onPress={() => screens.gotoCreateList(category, { origin })}
    >
      <ListCover category={category} empty={<PlusIcon fill={Colors.BLACK} />} />
      <Text style={[TextStyles.h5_5, TextStyles.semiBold]}>New custom list</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 16 },
});
