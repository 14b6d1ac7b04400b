import { StyleSheet, Text, View } from 'react-native';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  /** Label of the plus button, for screen readers. */
  action: string;
  onAdd(): void;
}

export function SectionHeader({ title, action, onAdd }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.row}>
      <Text role="heading" aria-level={2} style={[TextStyles.h1_5, TextStyles.semiBold]}>
        {title}
      </Text>
      <TouchableButton aria-label={action} style={styles.plus} onPress={onAdd}>
        <PlusIcon fill={Colors.BLACK} />
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingTop: 12 },
  plus: { ...touchSquare, marginRight: -8 },
});
