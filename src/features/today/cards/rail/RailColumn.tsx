import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

export const RailColumn = ({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={styles.place}>
    <View style={[styles.column, style]}>{children}</View>
  </View>
);

interface ButtonProps {
  label: string;
  icon: ImageSourcePropType;
  width?: number;
  height?: number;
  tint?: string;
  activeOpacity?: number;
  /** How far the touch area extends to the sides. */
  reach?: number;
  /**
   * How far the touch area extends above and below the button. Choose both distances so that the touch area is 44
   * points high but doesn't overlap the adjacent buttons.
   */
  above?: number;
  below?: number;
  onPress(): void;
  /** Caption below the icon. */
  children?: ReactNode;
}

export function RailButton({ label, icon, width = 34, height = width, tint, ...rest }: ButtonProps) {
  const { reach = 12, above = 4, below = 4 } = rest;
  return (
    <View style={styles.slot}>
      <TouchableButton
        aria-label={label}
        activeOpacity={rest.activeOpacity}
        hitSlop={{ top: above, bottom: below, left: reach, right: reach }}
        style={styles.button}
        onPress={rest.onPress}
      >
        <Image source={icon} alt="" resizeMode="contain" tintColor={tint} style={{ width, height }} />
        {rest.children}
      </TouchableButton>
    </View>
  );
}

export const RailMenuButton = ({ label = 'More', onPress }: { label?: string; onPress(): void }) => (
  <RailButton
    label={label}
    icon={ZephrinImages.TodayIconOverflow}
    width={44}
    height={32}
    tint={DefaultColors.WHITE}
    above={0}
    below={12}
    onPress={onPress}
  />
);

export function ButtonText({ iconText, style }: { iconText: string; style?: { color: string } }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <Text allowFontScaling={false} numberOfLines={1} style={[TextStyles.small, styles.caption, style]}>
      {iconText}
    </Text>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', pointerEvents: 'box-none' },
  column: { flex: 1, justifyContent: 'center', pointerEvents: 'box-none' },
  slot: { width: 44, marginBottom: 8, alignItems: 'center', pointerEvents: 'box-none' },
  button: { alignItems: 'center' },
  caption: { width: 44, textAlign: 'center', color: DefaultColors.WHITE },
});
