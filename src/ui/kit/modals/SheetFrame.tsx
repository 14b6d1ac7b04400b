import { useEffect, useRef, useState, type ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';
import { windowEdges } from '@/platform/WindowEdges';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { openSheets } from '../openSheets';
import { Layer } from './Layer';

interface Props<Event extends EventName, Request> {
  /**
   * App event that opens the sheet. Its first argument (the "request") tells the sheet what to display, unless `read`
   * creates the request from all arguments.
   */
  event: Event;
  read?(args: EventArgs<Event>): Request | null;
  heightOf(request: Request): number;
  /** Accessible name of a sheet without a heading. */
  label?: string;
  /**
   * Renders the sheet for a request. Call `close` before running the selected action, because that may open the next
   * sheet.
   */
  children(request: Request, close: () => void): ReactNode;
}

interface Shown<Request> {
  request: Request | null;
  isClosing: boolean;
}

const CLOSED = { request: null, isClosing: false };
const MOVE_MS = 200;
const first = <Request,>(args: unknown[]) => args[0] as Request;

/** A sheet on top of all screens, opened by an app event. */
export function SheetFrame<Event extends EventName, Request = EventArgs<Event>[0]>({
  event,
  read = first,
  heightOf,
  label,
  children,
}: Props<Event, Request>) {
  const { Layout } = useTheme().Theme;
  const [{ request, isClosing }, setShown] = useState<Shown<Request>>(CLOSED);
  const [height] = useState(() => new Animated.Value(0));
  const goal = request && !isClosing ? heightOf(request) + windowEdges.bottom : 0;
  const newest = useRef<Request | null>(null);

  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, event, (args) => {
      const asked = read(args);
      newest.current = asked;
      setShown({ request: asked, isClosing: false });
    });
    return () => subscription.remove();
  }, [event, read]);

  useEffect(() => {
    const shown = newest.current;
    Animated.timing(height, { toValue: goal, duration: MOVE_MS, useNativeDriver: false }).start(({ finished }) => {
      // Keep a sheet that was requested while the previous one was closing.
      if (finished && goal === 0 && shown === newest.current) setShown(CLOSED);
    });
  }, [goal, request, height]);

  const isOpen = !!request && !isClosing;
  useEffect(() => (isOpen ? openSheets.add() : undefined), [isOpen]);

  if (!request) return null;
  // Close the sheet only if it is still the one for this request. The caller may have waited for a response, and
  // another sheet may be open by now.
  const close = () => setShown((now) => (now.request === request ? { request, isClosing: true } : now));
  return (
    <Layer label={label} isOpen={isOpen} ground={DefaultColors.BLACK_50} contentStyle={styles.place} onClose={close}>
      <Animated.View style={[Layout.sheet, styles.sheet, { height }]}>{children(request, close)}</Animated.View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  place: { justifyContent: 'flex-end', padding: 0 },
  sheet: {
    ...Columns.reading,
    maxHeight: '90%',
    overflow: 'hidden',
  },
});
