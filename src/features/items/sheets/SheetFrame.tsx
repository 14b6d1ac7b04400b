import { useEffect, useRef, useState, type ReactNode } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';
import { modalFocus } from '@/platform/modalFocus';
import { shell } from '@/platform/shell';
import { openSheets } from '@/ui/kit/openSheets';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props<Event extends EventName, Request> {
  /** The bus event that asks for the sheet; its first argument is the request, unless `read` makes one of them all. */
  event: Event;
  read?(args: EventArgs<Event>): Request | null;
  heightOf(request: Request): number;
  /** Names the sheet for screen readers where it has no heading. */
  label?: string;
  /** Draws the request. `close` comes before whatever the user has chosen, which may open the next sheet. */
  children(request: Request, close: () => void): ReactNode;
}

const MOVE_MS = 200;
const first = <Request,>(args: unknown[]) => args[0] as Request;
/** The sheet stands beside the screens, which alone know the device's edges while they change. */
const EDGE = initialWindowMetrics?.insets.bottom ?? 0;

/** A sheet that stands above all screens and answers a bus event. Back, Escape and a tap beside it close it. */
export function SheetFrame<Event extends EventName, Request = EventArgs<Event>[0]>({
  event,
  read = first,
  heightOf,
  label,
  children,
}: Props<Event, Request>) {
  const { Colors } = useTheme().Theme;
  const [request, setRequest] = useState<Request | null>(null);
  const [isClosing, setClosing] = useState(false);
  const [height] = useState(() => new Animated.Value(0));
  const goal = request && !isClosing ? heightOf(request) + EDGE : 0;
  const newest = useRef<Request | null>(null);
  const layer = useRef<View>(null);
  const sheet = useRef<View>(null);

  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, event, (args) => {
      const asked = read(args);
      newest.current = asked;
      setRequest(asked);
      setClosing(false);
    });
    return () => subscription.remove();
  }, [event, read]);

  useEffect(() => {
    const shown = newest.current;
    Animated.timing(height, { toValue: goal, duration: MOVE_MS, useNativeDriver: false }).start(({ finished }) => {
      // A sheet that was asked for while the last one closed stays.
      if (finished && goal === 0 && shown === newest.current) setRequest(null);
    });
  }, [goal, request, height]);

  const isOpen = !!request && !isClosing;
  useEffect(() => {
    if (!isOpen) return undefined;
    const leave = openSheets.add();
    const release = sheet.current && modalFocus.hold(sheet.current, layer.current);
    const stop = shell.onBack(() => {
      setClosing(true);
      return true;
    });
    return () => {
      leave();
      stop();
      release?.();
    };
  }, [isOpen]);

  if (!request) return null;
  const close = () => setClosing(true);
  return (
    <View ref={layer} style={[StyleSheet.absoluteFill, isClosing && styles.gone]}>
      <Pressable
        role="button"
        aria-label="Close"
        style={[StyleSheet.absoluteFill, { backgroundColor: DefaultColors.BLACK_50 }]}
        onPress={close}
      />
      <Animated.View
        ref={sheet}
        role="dialog"
        aria-modal
        aria-label={label}
        tabIndex={-1}
        style={[styles.sheet, { height, backgroundColor: Colors.WHITE }]}
      >
        {children(request, close)}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // What lies beneath can be used again while the sheet still shrinks.
  gone: { pointerEvents: 'none' },
  sheet: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 640,
    maxHeight: '90%',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    overflow: 'hidden',
    outlineStyle: 'none' as 'solid',
  },
});
