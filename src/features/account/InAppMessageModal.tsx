import { useCallback, useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, Text, View, PanResponder } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { promptQueue } from '@/nav/promptQueue';
import { useBack } from '@/nav/useBack';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useGrace } from '@/ui/kit/useGrace';
import { useTheme } from '@/ui/theme/useTheme';
import { messageOfType, type InAppMessage } from './messages/inAppMessages';

/** Minimum drag distance in points. Shorter drags are treated as accidental. */
const MIN_DRAG = 50;

/** Lets the user drag a card up to dismiss it. Returns its offset and the handlers of the draggable part. */
function useDragUp(onAway: () => void) {
  const [offset, setOffset] = useState(0);
  const [{ newest, responder }] = useState(() => {
    const holder = { onAway };
    const created = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderMove: (_, { dy }) => setOffset(dy < -MIN_DRAG ? dy : 0),
      onPanResponderRelease: (_, { dy }) => {
        setOffset(0);
        if (dy < -MIN_DRAG) holder.onAway();
      },
      onPanResponderTerminate: () => setOffset(0),
    });
    return { newest: holder, responder: created };
  });
  useEffect(() => void (newest.onAway = onAway));
  return { offset, handlers: responder.panHandlers };
}

export function InAppMessageModal() {
  const { Colors, TextStyles } = useTheme().Theme;
  const [message, setMessage] = useState<InAppMessage | null>(null);
  const shown = useRef<InAppMessage | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const hide = useCallback(() => {
    clearTimeout(timer.current);
    shown.current?.request?.onHide();
    shown.current = null;
    setMessage(null);
  }, []);
  const { offset, handlers } = useDragUp(hide);

  useEffect(() => {
    const { SHOW_IN_APP_MSG_WITH_TYPE } = Constants.ONBOARDING_EVENTS;
    const showing = EventEmitterManager.addListener(null, SHOW_IN_APP_MSG_WITH_TYPE, ([event]) => {
      clearTimeout(timer.current);
      const next = messageOfType(event.type);
      shown.current = next;
      setMessage(next);
      next.request?.onShow();
      if (next.hidesAfter) timer.current = setTimeout(hide, next.hidesAfter);
    });
    const signingOut = EventEmitterManager.addListener(null, Constants.EVENTS.LOGGED_OUT, hide);
    return () => {
      showing.remove();
      signingOut.remove();
      clearTimeout(timer.current);
    };
  }, [hide]);

  useEffect(() => (message ? promptQueue.hold() : undefined), [message]);
  useBack(hide, !!message);
  const isReady = useGrace(message);

  // Always mounted, because screen readers only announce changes inside an existing live region.
  const place = { role: 'status', 'aria-live': 'polite', style: styles.place } as const;
  if (!message) return <View {...place} />;
  const { text, style, request } = message;
  const dismiss = () => {
    request?.onDismiss();
    hide();
  };
  const follow = () => {
    hide();
    request?.onLink();
  };
  const small = [TextStyles.regular, styles.small];

  return (
    <View {...place}>
      <View
        style={[
          styles.card,
          { backgroundColor: Colors.WHITE, borderColor: Colors.GREY, boxShadow: '0 0 5px rgba(220, 220, 220, 0.5)' },
          { transform: [{ translateY: offset }], pointerEvents: isReady ? 'auto' : 'none' },
        ]}
      >
        <View {...handlers}>
          <Text style={[TextStyles.h5, TextStyles.weightMedium, styles.text, style]}>{text}</Text>
        </View>
        {request ? (
          <View style={styles.row}>
            <TouchableButton hitSlop={12} onPress={dismiss}>
              <Text style={[small, { color: Colors['8E8E93'] }]}>Dismiss</Text>
            </TouchableButton>
            <TouchableButton hitSlop={12} onPress={follow}>
              <Text style={[small, { color: Colors.PRIMARY_BLUE }]}>{request.link}</Text>
            </TouchableButton>
          </View>
        ) : null}
        {request ? (
          <Image source={ZephrinImages.NotificationBell} alt="" style={[styles.corner, styles.bell]} />
        ) : (
          <TouchableButton aria-label="Close" hitSlop={10} style={[styles.corner, styles.close]} onPress={dismiss}>
            <Image source={ZephrinImages.InAppDismiss} alt="" style={styles.cross} />
          </TouchableButton>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 100, left: 20, right: 20, alignItems: 'center', pointerEvents: 'box-none' },
  card: {
    width: '100%',
    maxWidth: 480,
    minHeight: 85,
    justifyContent: 'center',
    padding: 8,
    borderRadius: 8,
    borderWidth: 1,
  },
  // In browsers, text selection would interrupt the drag.
  text: { lineHeight: 20, marginRight: 50, userSelect: 'none' },
  row: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 10 },
  small: { lineHeight: 16 },
  corner: { position: 'absolute', top: 5, width: 24, height: 24 },
  bell: { right: 25 },
  close: { right: 5, alignItems: 'center', justifyContent: 'center' },
  cross: { width: 12, height: 12 },
});
