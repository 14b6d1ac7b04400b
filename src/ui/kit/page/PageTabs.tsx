import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';

interface Props {
  labels: string[];
  active: number;
  onChange(tab: number): void;
  style?: StyleProp<ViewStyle>;
}

export function PageTabs({ labels, active, onChange, style }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View role="tablist" style={[styles.tabs, { backgroundColor: Colors.WHITE }, style]}>
      {labels.map((label, at) => (
        <TouchableButton
          key={at}
          role="tab"
          aria-selected={at === active}
          style={[
            styles.tab,
            labels.length > 2 ? styles.fitting : styles.equal,
            { borderBottomColor: at === active ? Colors.BLACK : 'transparent' },
          ]}
          onPress={() => onChange(at)}
        >
          <Text style={[TextStyles.h5, at === active ? TextStyles.semiBold : { color: Colors.BLACK_70 }]}>{label}</Text>
        </TouchableButton>
      ))}
    </View>
  );
}

export const TABS_HEIGHT = 48;

const styles = StyleSheet.create({
  tabs: { height: TABS_HEIGHT, flexDirection: 'row' },
  tab: { alignItems: 'center', justifyContent: 'center', borderBottomWidth: 4 },
  // On phones that are 360 wide, a quarter of the row is too small for "Discussions".
  fitting: { flexGrow: 1 },
  equal: { flex: 1 },
});
