import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import { Path } from 'react-native-svg';
import { Gradient } from '@/platform/Gradient';
import { drawIcon } from '@/ui/icons/drawIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { GRADIENTS } from '@/ui/theme/colors/gradients';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  text: string;
  enabled: boolean;
  busy: boolean;
  onPress: () => void;
}

const LongArrow = drawIcon('LongArrow', {
  size: 16,
  paints: { stroke: 'white' },
  view: [16, 16],
  shapes: ({ stroke }) => (
    <Path d="M1.5 8h13M10 3.5 14.5 8 10 12.5" stroke={stroke} strokeWidth={1.8} strokeLinecap="round" fill="none" />
  ),
});

export function StageButton({ text, enabled, busy, onPress }: Props) {
  const { Colors, TextStyles, themeName } = useTheme().Theme;
  // `GRADIENTS.GREY` is too light for dark themes.
  const grey = themeName === 'light' ? GRADIENTS.GREY : ([Colors.CTA_BACKGROUND, Colors.CTA_BACKGROUND] as const);
  const colors = enabled || busy ? GRADIENTS.PRIMARY : grey;
  const ink = enabled ? 'white' : '#8e8e93'; // White isn't readable on gray.
  return (
    <TouchableButton aria-label={text} aria-busy={busy} disabled={!enabled} onPress={onPress}>
      <Gradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.bar}>
        {busy ? (
          <ActivityIndicator size="small" color="white" />
        ) : (
          <>
            <Text allowFontScaling={false} style={[TextStyles.h5, TextStyles.semiBold, styles.text, { color: ink }]}>
              {text}
            </Text>
            <LongArrow stroke={ink} />
          </>
        )}
      </Gradient>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  bar: { height: 60, borderRadius: 12, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { lineHeight: undefined, marginRight: 5 },
});
