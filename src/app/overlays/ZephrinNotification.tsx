import { useCallback, useEffect, useRef, useState } from 'react';
import { AccessibilityInfo, Animated, Platform, StyleSheet, Text, View } from 'react-native';
import { notificationEvents } from '@/analytics/events/notifications';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { NotificationEvent } from '@/core/models/NotificationEvent';
import { webLinks } from '@/nav/links/webLinks';
import { patience } from '@/platform/patience';
import type { PushNote } from '@/platform/pushNote';
import { windowEdges } from '@/platform/WindowEdges';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { addBanner } from '@/ui/theme/barStyle';
import { useTheme } from '@/ui/theme/useTheme';

const DISPLAY_MS = 4500;
const SLIDE_MS = 500;
/** Rendered instead of a missing title, so that the line keeps its height. */
const BLANK = '\u00A0';
const TOP = Math.max(10, windowEdges.top);
const HEIGHT = 55 + TOP;

type Color = 'WHITE' | 'BLACK' | 'PAPAYA' | 'DRAGONFRUIT';

/** Background, title and description colors by level. Unknown levels use the first row. */
const LEVELS: [ground: Color, title: Color, description: Color][] = [
  ['WHITE', 'BLACK', 'BLACK'],
  ['PAPAYA', 'BLACK', 'BLACK'],
  ['DRAGONFRUIT', 'WHITE', 'WHITE'],
  ['WHITE', 'DRAGONFRUIT', 'BLACK'],
];

interface Banner {
  id: number;
  event: NotificationEvent;
}

export function ZephrinNotification() {
  const [banner, setBanner] = useState<Banner | null>(null);

  const hide = useCallback((id: number) => setBanner((shown) => (shown?.id === id ? null : shown)), []);

  useEffect(() => {
    let count = 0;
    const subscriptions = [
      EventEmitterManager.addListener(null, Constants.NOTIFICATION_EVENT, ([event]) => {
        if (event.title || event.description) setBanner({ id: ++count, event });
      }),
      EventEmitterManager.addListener(null, Constants.EVENTS.LOGGED_OUT, () => setBanner(null)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);

  // The key gives each banner its own timers, so that an earlier one can't close a later one.
  return banner && <Strip key={banner.id} {...banner} onEnd={hide} />;
}

function Strip({ id, event, onEnd }: Banner & { onEnd: (id: number) => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [top] = useState(() => new Animated.Value(-HEIGHT));
  const strip = useRef<View>(null);
  // While the banner slides in, presses go to the header below it, in case the user was about to press something there.
  const [hasArrived, setArrived] = useState(false);
  const { level = 0, title, description, image, localImage, notification, action, onPress } = event;
  const [ground, titleColor, descriptionColor] = LEVELS[level] ?? LEVELS[0]!;

  useEffect(() => {
    const slide = (toValue: number) =>
      Animated.timing(top, { toValue, duration: SLIDE_MS, useNativeDriver: Platform.OS !== 'web' });
    slide(0).start(({ finished }) => finished && setArrived(true));
    const hide = () => slide(-HEIGHT).start(({ finished }) => finished && onEnd(id));
    const stopWaiting = patience.wait(strip.current!, DISPLAY_MS, hide);
    return () => {
      stopWaiting();
      top.stopAnimation();
    };
  }, [id, onEnd, top]);

  useEffect(addBanner, []);

  const words = [title, description].filter(Boolean).join('. ');
  useEffect(() => {
    // In browsers, screen readers announce the `role="alert"` below automatically.
    if (Platform.OS !== 'web') AccessibilityInfo.announceForAccessibility(words);
  }, [words]);

  const open = () => {
    if (notification) notificationEvents.openedLinkFromNotificationTray({ notification: notification as PushNote });
    onEnd(id);
    if (action) webLinks.openAnyLink(action);
    else onPress?.();
  };

  // A banner without an action isn't focusable.
  const plain = !action && !onPress && ({ accessible: false, role: 'none', tabIndex: -1 } as const);
  return (
    <Animated.View
      ref={strip}
      role="alert"
      style={[
        styles.strip,
        { backgroundColor: Colors[ground], borderColor: Colors.BLACK_50, transform: [{ translateY: top }] },
        { pointerEvents: hasArrived ? 'auto' : 'none' },
      ]}
    >
      <TouchableButton activeOpacity={0.8} style={styles.area} onPress={open} {...plain}>
        {image ? <ZephrinImage source={{ uri: image }} alt="" style={styles.picture} /> : null}
        {localImage ? (
          <ZephrinImage source={localImage} alt="" style={[styles.picture, { tintColor: Colors.PRIME_TANGERINE }]} />
        ) : null}
        <View style={styles.words}>
          <Text
            allowFontScaling={false}
            numberOfLines={1}
            style={[TextStyles.regular, TextStyles.semiBold, { color: Colors[titleColor] }, event.titleStyle]}
          >
            {title || BLANK}
          </Text>
          <Text
            allowFontScaling={false}
            numberOfLines={2}
            style={[TextStyles.regular, { color: Colors[descriptionColor] }, event.descriptionStyle]}
          >
            {description}
          </Text>
        </View>
      </TouchableButton>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: HEIGHT,
    justifyContent: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    zIndex: 1000,
  },
  area: { flex: 1, flexDirection: 'row', alignItems: 'center', padding: 10, paddingTop: TOP },
  picture: { width: 40, height: 40, marginRight: 10, resizeMode: 'contain' },
  words: { flex: 1, justifyContent: 'center' },
});
