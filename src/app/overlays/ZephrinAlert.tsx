import { useEffect, useRef, useState } from 'react';
import { Animated, Platform, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { alertEvents } from '@/analytics/events/alerts';
import { usePressGuard } from '@/core/pressGuard';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { AlertButton, AlertOptions, ScreenProps } from '@/nav/params';
import { Layer } from '@/ui/kit/modals/Layer';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const FADE_MS = 200;
const OKAY: AlertButton[] = [{ text: 'Okay' }];
const DEFAULTS: AlertOptions = { cancelable: true, type: 'Unknown', origin: 'Unknown' };
const TOUCH_AREA = { top: 12, bottom: 12, left: 24, right: 24 };

/** The app's own alert: a card with a column of buttons. */
export function ZephrinAlert({ navigation, route }: ScreenProps<'ZephrinAlert'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [{ title, message, buttons, options }] = useState(() => {
    const given = route.params ?? {};
    const { title, message, buttons, options } = given;
    return { title: title ?? '', message: message ?? '', buttons: buttons ?? OKAY, options: options ?? DEFAULTS };
  });
  const { type, origin, cancelable, onDismiss } = options;
  const [opacity] = useState(() => new Animated.Value(0));
  const minWidth = Math.min((useWindowDimensions().width - 40) / 1.5, 400);

  useEffect(() => {
    alertEvents.alertShown({ type, origin });
    Animated.timing(opacity, { toValue: 1, duration: FADE_MS, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [opacity, origin, type]);

  const isAnswered = useRef(false);
  // A link may close the alert without an answer. Tell the caller, because it would otherwise wait forever.
  const onClosed = useStable(() => {
    if (!isAnswered.current) onDismiss?.();
  });
  useEffect(() => onClosed, [onClosed]);

  const press = usePressGuard(({ text, onPress }: AlertButton) => {
    isAnswered.current = true;
    alertEvents.alertButtonPressed({ type, origin, buttonText: text });
    try {
      onPress?.();
    } finally {
      closeSelf({ navigation, route });
    }
  });

  const dismiss = usePressGuard(() => {
    alertEvents.alertDismissed({ type, origin });
    if (!cancelable) return;
    isAnswered.current = true;
    closeSelf({ navigation, route });
    onDismiss?.();
  });

  return (
    <Layer
      role="alertdialog"
      label={typeof title === 'string' && title ? title : 'Alert'}
      ground={DefaultColors.PITCH_BLACK_80}
      contentStyle={styles.page}
      onClose={dismiss}
    >
      <Animated.View
        style={[styles.card, { backgroundColor: Colors.WHITE, borderColor: Colors.ITEM_OUTLINE, minWidth, opacity }]}
      >
        {typeof title === 'string' ? (
          <Text allowFontScaling={false} style={[TextStyles.h4, TextStyles.weightBold, styles.title]}>
            {title}
          </Text>
        ) : (
          title
        )}
        {typeof message === 'string' ? (
          <Text allowFontScaling={false} style={[TextStyles.h5, styles.message]}>
            {message}
          </Text>
        ) : (
          <View style={styles.element}>{message}</View>
        )}
        <View style={styles.buttons}>
          {buttons.map((button) => {
            const isText = button.style === 'cancel';
            const ground = button.style === 'destructive' ? Colors.RED : Colors.PRIMARY_BLUE;
            return (
              <TouchableButton
                key={button.text}
                hitSlop={TOUCH_AREA}
                onPress={() => press(button)}
                style={[styles.button, !isText && [styles.pill, { backgroundColor: ground }]]}
              >
                <Text
                  allowFontScaling={false}
                  adjustsFontSizeToFit
                  numberOfLines={Platform.OS === 'web' ? undefined : 1} // browsers can't shrink text, so it wraps there
                  style={[
                    TextStyles.h5,
                    TextStyles.weightBold,
                    styles.label,
                    { color: isText ? Colors.PRIMARY_BLUE : Colors.WHITE },
                  ]}
                >
                  {button.text}
                </Text>
              </TouchableButton>
            );
          })}
        </View>
      </Animated.View>
    </Layer>
  );
}

// On iPhones, swiping down would close even an alert that the user must answer.
ZephrinAlert.navigationOptions = { headerShown: false, gestureEnabled: false };

export default ZephrinAlert;

const styles = StyleSheet.create({
  page: { alignItems: 'center' },
  card: {
    maxWidth: 600,
    alignItems: 'center',
    borderRadius: 8,
    borderWidth: StyleSheet.hairlineWidth,
    paddingVertical: 24,
    paddingHorizontal: 32,
  },
  title: { textAlign: 'center', lineHeight: 22 },
  message: { textAlign: 'center', lineHeight: 20, marginTop: 8 },
  element: { marginTop: 8 },
  buttons: { alignItems: 'center', marginTop: 4, marginBottom: 8 },
  button: { marginTop: 28, alignItems: 'center', justifyContent: 'center' },
  pill: {
    minHeight: 44,
    borderRadius: 22,
    minWidth: 180,
    paddingVertical: 10,
    paddingHorizontal: 32,
  },
  label: { textAlign: 'center' },
});
