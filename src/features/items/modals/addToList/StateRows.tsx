import { ScrollView, StyleSheet, Text } from 'react-native';
import { Constants } from '@/core/Constants';
import { ItemStateColors } from '@/core/ItemStates';
import { usePressGuard } from '@/core/pressGuard';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  labels: readonly string[];
  selected?: string;
  onSelect(label: string): void;
  onOpenLists(): void;
}

const CHOSEN = 'rgba(255, 124, 97, 0.12)';

export function StateRows({ labels, selected, onSelect, onOpenLists }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <ScrollView role="radiogroup" aria-label="My Stuff">
      {labels.map((label) => (
        <StateRow key={label} label={label} isSelected={label === selected} onSelect={onSelect} />
      ))}
      <TouchableButton style={styles.row} onPress={onOpenLists}>
        <Text style={[TextStyles.h5_5, { color: Colors.PRIMARY_BLUE }]}>Add to custom list</Text>
        <ChevronRightIcon fill={Colors.PRIMARY_BLUE} />
      </TouchableButton>
    </ScrollView>
  );
}

/** Each row has its own double-tap guard, so that users who tapped the wrong row can tap another one right away. */
function StateRow({
  label,
  isSelected,
  onSelect,
}: {
  label: string;
  isSelected: boolean;
  onSelect: Props['onSelect'];
}) {
  const { Colors, TextStyles } = useTheme().Theme;
  const press = usePressGuard(() => onSelect(label), 600);
  return (
    <TouchableButton
      role="radio"
      aria-checked={isSelected}
      style={[styles.row, isSelected && { backgroundColor: CHOSEN }]}
      onPress={press}
    >
      <Text style={TextStyles.h5_5}>{label.replace(/^✓ /, '')}</Text>
      {isSelected ? (
        <Text aria-hidden style={[TextStyles.h4, TextStyles.bold, { color: ItemStateColors(Colors)[label] }]}>
          ✓
        </Text>
      ) : null}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 64,
    paddingHorizontal: Constants.PAGE_SIDE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
