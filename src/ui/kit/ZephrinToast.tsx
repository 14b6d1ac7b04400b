import { when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { AccessibilityInfo, Animated, Platform, StyleSheet, View } from 'react-native';
import { alertEvents } from '@/analytics/events/alerts';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ToastOptions } from '@/core/models/ToastOptions';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { haptics } from '@/platform/haptics';
import { patience } from '@/platform/patience';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { openSheets } from './openSheets';
import { ToastBody } from './toast/ToastBody';
import { useGrace } from './useGrace';
import { useKeyboardHeight } from './useKeyboardHeight';

const FADE_MS = 200;
/**
 * A toast at the top of the screen appears this many points below the status bar, so that it doesn't cover the header
 * of a fully open `BottomTrayModal`.
 */
const HEADER_BOTTOM = 104;

interface Toast extends ToastOptions {
  id: number;
}

/** Displays one toast at a time. Mounted once, next to the navigator. */
export function ZephrinToast() {
  const [toast, setToast] = useState<Toast | null>(null);
  const isTyping = useKeyboardHeight() > 0;

  // Hide the toast only if it is still displayed, because its action may already have opened the next one.
  const hide = useCallback((ended: Toast) => setToast((shown) => (shown === ended ? null : shown)), []);

  useEffect(() => {
    let count = 0;
    const { SHOW_TOAST, LOGGED_OUT } = Constants.EVENTS;
    const subscriptions = [
      EventEmitterManager.addListener(null, SHOW_TOAST, ([options]) => {
        const { toastType, origin } = options;
        alertEvents.shownToast({ toastType: toastType || 'Unknown', origin: origin || 'Unknown' });
        if (options.isToday && !Device.isAndroid()) haptics.impact('light');
        setToast({ ...options, id: ++count });
        options.callback?.();
      }),
      // Close the toast on sign-out, because its "Undo" would otherwise change the next user's data.
      EventEmitterManager.addListener(null, LOGGED_OUT, () => setToast(null)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);

  // Each toast is a new card, so that timers of the previous one can't close it. The container stays mounted, because
  // screen readers only announce changes within an existing one.
  return (
    <View role="status" aria-live="polite" style={styles.layer}>
      {toast ? <ToastCard key={toast.id} toast={toast} isTyping={isTyping} onEnd={hide} /> : null}
    </View>
  );
}

interface CardProps {
  toast: Toast;
  /** Whether the keyboard is open. */
  isTyping: boolean;
  onEnd: (toast: Toast) => void;
}

const ToastCard = observer(function ToastCard({ toast, isTyping, onEnd }: CardProps) {
  const { Colors } = useTheme().Theme;
  const [opacity] = useState(() => new Animated.Value(0));
  const card = useRef<View>(null);
  const isReady = useGrace(toast);

  useEffect(() => {
    const fade = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: FADE_MS, useNativeDriver: Platform.OS !== 'web' });
    fade(1).start();
    const hide = () => fade(0).start(({ finished }) => finished && onEnd(toast));
    const stopWaiting = patience.wait(card.current!, FADE_MS + (toast.duration ?? 3000), hide);
    return () => {
      stopWaiting();
      opacity.stopAnimation();
    };
  }, [opacity, toast, onEnd]);

  useEffect(() => {
    const { isStillTrue } = toast;
    return (
      isStillTrue &&
      when(
        () => !isStillTrue(),
        () => onEnd(toast),
      )
    );
  }, [toast, onEnd]);

  // Only iOS needs an explicit announcement. Elsewhere the container is a live region.
  const words = toast.message?.replaceAll('**', '') ?? toast.bodyText;
  useEffect(() => {
    if (Platform.OS === 'ios' && words) AccessibilityInfo.announceForAccessibility(words);
  }, [words]);

  const dismiss = () => {
    ignoreSecondTap();
    onEnd(toast);
  };

  const ground = { backgroundColor: Colors.WHITE };
  const edge = { borderWidth: StyleSheet.hairlineWidth, borderColor: Colors.ITEM_OUTLINE };
  // Move the toast from the bottom to the top while a sheet or the keyboard is open. Otherwise, it would cover the rows
  // of the sheet or be covered by the keyboard.
  const isRaised = toast.position === 'flex-end' && (openSheets.count > 0 || isTyping);
  const band = bands[isRaised ? 'flex-start' : (toast.position ?? 'center')] ?? bands.center;

  return (
    <View style={[styles.place, band]}>
      <Animated.View
        style={[
          toast.position === 'flex-start' && [styles.raised, ground, edge],
          toast.position === 'flex-end' && [styles.clipped, ground, edge],
          toast.position && toast.position !== 'center' && styles.wide,
          { opacity, pointerEvents: (isReady && toast.pointerEvents) || 'none' },
        ]}
      >
        <View ref={card} style={[styles.card, ground, toast.toastStyles]}>
          <ToastBody toast={toast} dismissToast={dismiss} />
        </View>
      </Animated.View>
    </View>
  );
});

const bands = StyleSheet.create({
  center: { top: 0, left: 0, right: 0 },
  'flex-start': { top: Constants.STATUS_BAR_HEIGHT + HEADER_BOTTOM, left: 20, right: 20 },
  'flex-end': { bottom: Math.max(100, Constants.ACTION_TAB_BAR_HEIGHT + 12), left: 20, right: 20 },
});

const styles = StyleSheet.create({
  // On Android, views with a higher elevation are drawn on top, whatever their `zIndex`. The remote control has 16.
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000, elevation: 17, pointerEvents: 'box-none' },
  place: { position: 'absolute', alignItems: 'center', pointerEvents: 'box-none' },
  // Keeps lines readable in a wide window.
  wide: { width: '100%', maxWidth: 560 },
  clipped: { borderRadius: 8, overflow: 'hidden' },
  raised: {
    borderRadius: 8,
    shadowColor: DefaultColors.BLACK_50,
    shadowOpacity: 0.5,
    shadowRadius: 8,
    shadowOffset: { width: 0, height: 6 },
    elevation: 6,
  },
  card: { padding: 16, borderRadius: 8 },
});
