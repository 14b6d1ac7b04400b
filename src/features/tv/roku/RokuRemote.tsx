import { useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, Platform, StyleSheet, useWindowDimensions } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { windowEdges } from '@/platform/WindowEdges';
import { Layer } from '@/ui/kit/modals/Layer';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { DefaultColors } from '@/ui/theme/palettes';
import { RemoteSign } from './glyphs';
import { REMOTE_COLOR, RemoteKeys } from './RemoteKeys';

const { ACTIVATE_REMOTE, DEACTIVATE_REMOTE, SHOW_OVERLAY_BUTTON, HIDE_OVERLAY_BUTTON } = Constants.ROKU;

const MOVE_MS = 260;
/** A downward swipe longer than this closes the remote. In points. */
const CLOSE_DISTANCE = 80;
/** A faster downward swipe closes the remote regardless of its length. In points per ms. */
const CLOSE_SPEED = 0.5;
const SLOP = 8;
/** Longer than most films. After this time, the floating button would only cover part of each page. */
const MAX_IDLE_MS = 4 * 60 * 60_000;

const INACTIVE = { isActive: false, remoteVisible: false, showRemoteOverlay: false };

interface SheetProps {
  isOpen: boolean;
  onClose(): void;
  onClosed(): void;
}

/**
 * The panel with the buttons. It moves only in the second half of the opening animation and in the first half of the
 * closing one.
 */
function RemoteSheet({ isOpen, onClose, onClosed }: SheetProps) {
  const { height } = useWindowDimensions();
  const [progress] = useState(() => new Animated.Value(0));
  const close = useStable(onClose);
  const closed = useStable(onClosed);
  const [pan] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => dy > SLOP && dy > Math.abs(dx),
      onPanResponderRelease: (_event, { dy, vy }) => (dy > CLOSE_DISTANCE || vy > CLOSE_SPEED) && close(),
    }),
  );

  useEffect(() => {
    const motion = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      duration: MOVE_MS,
      useNativeDriver: Platform.OS !== 'web',
    });
    motion.start(({ finished }) => finished && !isOpen && closed());
    return () => motion.stop();
  }, [isOpen, progress, closed]);

  const translateY = progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [height, height, 0] });
  const opacity = progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 0, 1] });
  return (
    <Layer label="Remote control" isOpen={isOpen} ground="transparent" contentStyle={styles.place} onClose={onClose}>
      <Animated.View {...pan.panHandlers} style={[styles.panel, { opacity, transform: [{ translateY }] }]}>
        <RemoteKeys />
      </Animated.View>
    </Layer>
  );
}

/** A remote control for the streaming player. When closed, it leaves a floating button that opens it again. */
export function RokuRemote() {
  const [{ isActive, remoteVisible, showRemoteOverlay }, setState] = useState(INACTIVE);
  const usedAt = useRef(0);

  useEffect(() => {
    const showOverlay = (show: boolean) => () =>
      setState((now) => (now.isActive ? { ...now, showRemoteOverlay: show } : now));
    const subscriptions = [
      EventEmitterManager.addListener(null, ACTIVATE_REMOTE, () => {
        usedAt.current = Date.now();
        setState({ isActive: true, remoteVisible: true, showRemoteOverlay: false });
      }),
      EventEmitterManager.addListener(null, Constants.APP_EVENTS.RESUME, () => {
        if (Date.now() - usedAt.current > MAX_IDLE_MS) setState(INACTIVE);
      }),
      EventEmitterManager.addListener(null, DEACTIVATE_REMOTE, () => setState(INACTIVE)),
      EventEmitterManager.addListener(null, SHOW_OVERLAY_BUTTON, showOverlay(true)),
      EventEmitterManager.addListener(null, HIDE_OVERLAY_BUTTON, showOverlay(false)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);

  if (showRemoteOverlay) {
    const show = () => setState((now) => ({ ...now, remoteVisible: true, showRemoteOverlay: false }));
    return (
      <TouchableButton
        aria-label="Remote control"
        style={[styles.button, { bottom: Constants.ACTION_TAB_BAR_HEIGHT + 16 }]}
        onPress={show}
      >
        <RemoteSign name="remote" size={34} />
      </TouchableButton>
    );
  }
  if (!isActive) return null;
  return (
    <RemoteSheet
      isOpen={remoteVisible}
      onClose={() => {
        usedAt.current = Date.now();
        setState((now) => ({ ...now, remoteVisible: false }));
      }}
      onClosed={() => setState((now) => ({ ...now, showRemoteOverlay: now.isActive }))}
    />
  );
}

const styles = StyleSheet.create({
  place: { justifyContent: 'flex-end', padding: 0 },
  panel: {
    ...Columns.reading,
    minHeight: 300,
    alignItems: 'center',
    justifyContent: 'center',
    paddingBottom: windowEdges.bottom,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: DefaultColors.BLACK,
  },
  button: {
    position: 'absolute',
    right: 16,
    width: 64,
    height: 64,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: REMOTE_COLOR,
    ...ShadowStyles.defaultShadow,
    elevation: 16,
  },
});
