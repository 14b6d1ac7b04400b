import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import type { TabName } from '@/nav/tabNames';
import { Gradient } from '@/platform/Gradient';
import { pressKeys, spokenRole } from '@/ui/kit/pressKeys';
import type { Palette } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TAB_LOOKS } from './tabLooks';

interface Props {
  name: TabName;
  focused: boolean;
  /** Whether the Today tab is open, which makes the tab bar dark in both themes. */
  isOnToday: boolean;
  colors: Palette;
  pip: boolean;
  onPress: () => void;
}

export function TabCell({ name, focused, isOnToday, colors, pip, onPress }: Props) {
  const { TextStyles } = useTheme().Theme;
  const { label, size, icon } = TAB_LOOKS[name];
  const color = isOnToday ? (focused ? colors.WHITE : colors.WHITE_70) : colors.BLACK;
  // Larger icons have more space around them, so move them closer to the label.
  const low = size > 40;

  return (
    <Pressable
      role={spokenRole('tab')}
      aria-selected={focused}
      aria-label={label}
      style={styles.cell}
      onPress={onPress}
      {...pressKeys({ role: 'tab', onPress })}
    >
      <View>
        <Image
          source={icon(focused)}
          tintColor={color}
          resizeMode="contain"
          style={[{ width: size, height: size }, low && styles.low]}
        />
        {pip ? (
          <View testID="pip" style={[styles.pip, low && styles.inside, { borderColor: colors.WHITE }]}>
            <Gradient
              colors={colors.GRADIENTS.RASPBERRY as unknown as [string, string]}
              start={{ x: 0, y: 0.5 }}
              end={{ x: 1, y: 0.5 }}
              style={StyleSheet.absoluteFill}
            />
          </View>
        ) : null}
      </View>
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[TextStyles.mSmall, focused && TextStyles.weightBold, styles.label, { color }]}
      >
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 8, gap: 4 },
  low: { marginBottom: -8 },
  // On the narrowest phones, "Community" is slightly wider than its cell.
  label: { maxWidth: '120%', marginHorizontal: -5 },
  pip: {
    position: 'absolute',
    top: -2,
    right: -4,
    width: 8,
    height: 8,
    borderRadius: 4,
    borderWidth: 1,
    overflow: 'hidden',
  },
  inside: { top: 8, right: 7 },
});
