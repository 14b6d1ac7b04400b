import { StyleSheet, Text, View } from 'react-native';
import { KeepFocus } from '@/platform/KeepFocus';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  shown: boolean;
  onChange: (shown: boolean) => void;
}

export function ShowPassword({ shown, onChange }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <KeepFocus>
      <TouchableButton
        role="checkbox"
        aria-label="Show password"
        aria-checked={shown}
        hitSlop={{ top: 5, bottom: 10, left: 10, right: 5 }}
        style={styles.toggle}
        onPress={() => onChange(!shown)}
      >
        <View
          style={[
            styles.mark,
            { borderColor: Colors.BLACK_50, backgroundColor: shown ? Colors.PRIMARY_BLUE : Colors.WHITE },
          ]}
        />
        <Text style={[TextStyles.regular, shown ? TextStyles.weightMedium : { color: Colors.BLACK_50 }]}>Show</Text>
      </TouchableButton>
    </KeepFocus>
  );
}

const styles = StyleSheet.create({
  toggle: { flexDirection: 'row', alignItems: 'center', height: 30 },
  mark: { width: 8, height: 8, borderRadius: 4, borderWidth: 1, marginRight: 6 },
});
