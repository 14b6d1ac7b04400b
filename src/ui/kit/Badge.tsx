import { useEffect, useState } from 'react';
import { AppState, StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { Gradient } from '@/platform/Gradient';
import { processState } from '@/session/processState';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  id?: string;
  size?: number;
  gradients?: readonly string[];
  /** Displays a dot instead of the number. */
  noText?: boolean;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

const MAX_COUNT = 99;
const unread = () => Math.min(processState.badgeNumber || 0, MAX_COUNT);

/** Returns the number of unread notifications and messages, up to 99. */
export function useUnreadCount() {
  const [count, setCount] = useState(unread);

  useEffect(() => {
    const update = () => setCount(unread());
    const subscriptions = [
      EventEmitterManager.addListener(null, Constants.BADGE_CHANGE_EVENT, update),
      AppState.addEventListener('change', (state) => state === 'active' && update()),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);
  return count;
}

/** The unread count. Renders nothing if it is zero. */
export function Badge({ id, size = 16, gradients, noText = false, textStyle, style }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const count = useUnreadCount();
  if (!count) return null;
  return (
    <View
      id={id}
      role="img"
      aria-label={`${count} unread`}
      style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }, style]}
    >
      <Gradient
        colors={(gradients ?? Colors.GRADIENTS.PRIMARY) as [string, string]}
        start={{ x: 0, y: 0.5 }}
        end={{ x: 1, y: 0.5 }}
        style={StyleSheet.absoluteFill}
      />
      {noText ? null : (
        <Text
          allowFontScaling={false}
          numberOfLines={1}
          style={[count > 9 ? TextStyles.xSmall : TextStyles.h6, TextStyles.semiBold, styles.text, textStyle]}
        >
          {count}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  text: { color: DefaultColors.WHITE, backgroundColor: 'transparent', textAlign: 'center' },
});
