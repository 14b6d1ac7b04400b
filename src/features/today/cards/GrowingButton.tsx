import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text } from 'react-native';
import { Device } from '@/core/Device';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchArea } from '@/ui/kit/touchArea';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  text?: string;
  /** Whether the card is in view. The button grows to its full height when this becomes true. */
  active: boolean;
  role?: 'button' | 'link';
  onPress(): void;
}

const HEIGHT = 24;
const RESIZE_MS = 200;
const FADE_IN_MS = 800;

export function GrowingButton({ text, active, role, onPress }: Props) {
  const { TextStyles } = useTheme().Theme;
  const [height] = useState(() => new Animated.Value(0));
  const [opacity] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const to = (value: Animated.Value, toValue: number, duration: number) =>
      Animated.timing(value, { toValue, duration, useNativeDriver: false }); // the native driver can't animate `height`
    const change = Animated.parallel([
      to(height, active ? HEIGHT : 0, RESIZE_MS),
      to(opacity, active ? 1 : 0, active ? FADE_IN_MS : RESIZE_MS),
    ]);
    change.start();
    return () => change.stop();
  }, [active, height, opacity]);

  return (
    <TouchableButton role={role} style={touchArea(10)} onPress={onPress}>
      <Animated.View style={[styles.button, { height, opacity }]}>
        <Text allowFontScaling={false} style={[TextStyles.small, TextStyles.semiBold, styles.text]}>
          {text}
        </Text>
      </Animated.View>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  button: {
    borderRadius: 4,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: DefaultColors.WHITE,
    ...(Device.isAndroid() && { borderWidth: StyleSheet.hairlineWidth, borderColor: DefaultColors.EEEEEE }),
  },
  text: { color: DefaultColors.BLACK },
});
