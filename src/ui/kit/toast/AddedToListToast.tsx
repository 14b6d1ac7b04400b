import { StyleSheet, Text, View } from 'react-native';
import { ItemStateColors } from '@/core/ItemStates';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';
import { RingedCheck } from './RingedCheck';

interface Props {
  /** Label of the list, such as "Want to Watch". */
  addedToString: string;
  actionString?: string;
  dismissToast?: () => void;
}

export function AddedToListToast({ addedToString, actionString = 'Added to', dismissToast }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.row}>
      <RingedCheck color={ItemStateColors(Colors)[addedToString] ?? Colors.BLACK} size={24} />
      <Text style={[TextStyles.h5, styles.text]}>
        {actionString} <Text style={TextStyles.semiBold}>{addedToString}</Text>
      </Text>
      <TouchableButton aria-label="Dismiss" style={styles.close} onPress={dismissToast}>
        <Text style={{ color: Colors.BLACK, fontSize: 20 }}>✕</Text>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 45, flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, marginLeft: 8 },
  close: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
});
