import { ActivityIndicator, Image, StyleSheet, Text, View } from 'react-native';
import type { GestureResponderEvent, ImageStyle, StyleProp, TextStyle } from 'react-native';
import { Device } from '@/core/Device';
import { DOUBLE_TAP_MS, pressGuard } from '@/core/pressGuard';
import { overlays } from '@/nav/overlays';
import { startImages } from '@/ui/art/startImages';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';

interface BackIconProps {
  onPress?: () => void;
  style?: StyleProp<ImageStyle>;
}

export function BackIcon({ onPress, style }: BackIconProps) {
  const { BLACK } = useTheme().Theme.Colors;
  const { tintColor = BLACK } = StyleSheet.flatten(style) ?? {};
  return (
    <TouchableButton
      aria-label="Back"
      hitSlop={{ top: 12, bottom: 12, left: 12, right: 32 }}
      style={styles.touchArea}
      onPress={onPress}
    >
      <Image source={startImages.NavigationBackIcon} style={[styles.backArrow, style]} tintColor={tintColor} />
    </TouchableButton>
  );
}

const pressOnce = pressGuard((act: () => void) => {
  act();
}, DOUBLE_TAP_MS);

/**
 * Ignores the second press of a double tap, because the first one may already have opened another page, whose header
 * has its own button in the same place.
 */
function pressOnceInPlace(act: () => void, event?: GestureResponderEvent) {
  const { detail: clicks } = (event?.nativeEvent ?? {}) as { detail?: number };
  if (clicks === undefined) pressOnce(act);
  else if (clicks < 2) act(); // in browsers, `detail` counts the clicks: 2 is the second click of a double click
}

/** No slop on the right, where it would extend beyond the browser window and make the page scroll sideways. */
const SLOP = { top: 5, bottom: 5, left: 5 };

interface TextActionProps {
  text: string;
  onPress?: (() => void) | null;
  textStyle?: StyleProp<TextStyle>;
  /** What the user must do before `onPress` is available. */
  missing?: string;
  /** Whether this is the page's main action, such as "Next", "Done" or "Post". */
  isMain?: boolean;
}

/** A text button on the right of a header. Without `onPress` it is gray, and a press displays what is missing. */
export function TextAction({ text, onPress, textStyle, missing, isMain }: TextActionProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const color = onPress ? Colors.PRIMARY_BLUE : isMain ? Colors.BLACK_40 : Colors.BLACK_50;
  const look = isMain ? [TextStyles.h5_5, TextStyles.weightMedium] : [TextStyles.regular, TextStyles.weightBold];
  const explain =
    missing && (() => overlays.showToast({ position: 'flex-end', bodyText: missing, pointerEvents: 'auto' }));
  const press = onPress || explain;
  return (
    <TouchableButton
      aria-label={onPress || !missing ? text : `${text}. ${missing}`}
      disabled={!press}
      hitSlop={SLOP}
      style={[styles.touchArea, Device.isAndroid() ? null : styles.textAction]}
      onPress={(event) => press && pressOnceInPlace(press, event)}
    >
      <Text allowFontScaling={false} style={[look, { color }, textStyle]}>
        {text}
      </Text>
    </TouchableButton>
  );
}

/** Replaces a header's action while it is in progress. */
export function HeaderLoader({ style }: { style?: StyleProp<TextStyle> }) {
  const { Colors } = useTheme().Theme;
  return (
    <View style={[styles.loader, style]}>
      <ActivityIndicator
        aria-label="Loading"
        size="small"
        color={StyleSheet.flatten(style)?.color ?? Colors.PRIMARY_BLUE}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  touchArea: { minHeight: 44, minWidth: 44, justifyContent: 'center' },
  backArrow: { width: 24, height: 24, marginLeft: 11, resizeMode: 'contain' },
  textAction: { paddingRight: 16, alignItems: 'flex-end' },
  loader: { marginRight: 16, alignItems: 'flex-end' },
});
