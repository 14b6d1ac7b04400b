import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useRef, useState, type ComponentType, type ReactNode } from 'react';
import {
  Animated,
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { dragArea } from '@/platform/dragArea';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { Layer } from '../modals/Layer';
import { openSheets } from '../openSheets';
import { RevealingScrollView } from '../reveal';
import { SheetMotion } from './SheetMotion';
import type { TrayContentProps, TrayOverProps, TraySettings } from './TrayContent';
import { TrayHeader } from './TrayHeader';
import { TRAY_HEADER, trayPoints } from './trayPoints';

interface Props extends ScreenProps, TraySettings {
  innerComponent?: ComponentType<TrayContentProps>;
  /** Floats above the tray's bottom edge. */
  outerComponent?: ComponentType<TrayOverProps>;
}

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** Height of the title bar in screens that handle their own scrolling. Users can also drag the tray there. */
const TITLE_BAR = 44;

const composeEvents = { show: Constants.TODAYFEED_COMPOSE_EVENT, close: 'closeHomeFeedComposeEvent' } as const;

export function BottomTrayModal(props: Props) {
  const { innerComponent: Inner, outerComponent: Outer, navigation, route, extraHeight = 0 } = props;
  const { Layout } = useTheme().Theme;
  const { list, ask } = (route.params ?? {}) as { list?: { live?: boolean }; ask?: object };

  const window = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  // Measured, because `window.height` shrinks when the keyboard opens in a browser, but the tray must not.
  const [height, setHeight] = useState(window.height);
  const points = trayPoints(height, props);
  const top = points.at(-1)!;

  const [room, setRoom] = useState(points[1]!);
  const [reported, setReported] = useState(0);
  const [isBare, setBare] = useState(!!props.isBare);
  const [isOpen, setOpen] = useState(false);
  const [floating, float] = useState<ReactNode>(null);

  const header = isBare ? 0 : TRAY_HEADER;
  const offset = useRef(props.scrollsItself ? Infinity : 0);
  // A fully open tray moves only if the user drags its upper end, or pulls down content that is at its start.
  const scrolls = useStable((from: number, dy: number) => {
    const upperEnd = height - room + header + (props.scrollsItself ? TITLE_BAR : 0);
    return room >= top && from > upperEnd && (dy < 0 || offset.current > 0);
  });
  const beganAtStart = useRef(false);
  const [motion] = useState(
    () =>
      new SheetMotion(points, {
        onRoom: setRoom,
        scrolls,
        onRest(index) {
          if (index) return setOpen(true);
          setOpen(false);
          closeSelf({ navigation, route });
          EventEmitterManager.emit(null, composeEvents.close);
        },
      }),
  );
  const [tray] = useState(() => ({
    snapTo: motion.snapTo,
    close: () => motion.snapTo(0),
    setBare,
    followContent: () => void (offset.current = 0),
    scroll: {
      scrollEventThrottle: 16,
      onScroll: ({ nativeEvent }: ScrollEvent) => void (offset.current = nativeEvent.contentOffset.y),
      onScrollBeginDrag: () => void (beganAtStart.current = offset.current <= 0),
      // On Android, the scroll view takes the drag even if its content is at its start and can't follow, so the tray
      // hears only the end of it.
      onScrollEndDrag({ nativeEvent: { contentOffset, velocity } }: ScrollEvent) {
        const speed = velocity?.y ?? 0;
        if (Platform.OS === 'android' && beganAtStart.current && contentOffset.y <= 0 && speed > 0) motion.fling(speed);
      },
    },
    float,
  }));

  useEffect(() => motion.resize(points));
  useEffect(() => motion.open(), [motion]);
  useFocusEffect(openSheets.add);

  const content = Inner ? (
    <Inner
      navigation={navigation}
      route={route}
      isEmbedded
      tray={tray}
      handleLayout={(event) => setReported(event.nativeEvent.layout.height)}
      layoutHeight={setReported}
      composeEvents={composeEvents}
      {...(ask && { ask })}
    />
  ) : null;

  const veil = motion.height.interpolate({ inputRange: [0, points[1]!, top], outputRange: [0, 0.4, 0.44] });
  return (
    <View style={[styles.screen, dragArea.frame]} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: DefaultColors.BLACK, opacity: veil }]} />
      <Layer label={props.label} ground="transparent" contentStyle={styles.place} onClose={tray.close}>
        <Animated.View
          {...motion.pan.panHandlers}
          {...{ onWheel: ({ deltaY }: WheelEvent) => deltaY > 0 && room < top && motion.snapTo(points.length - 1) }}
          style={[
            Layout.sheet,
            styles.sheet,
            dragArea.style,
            {
              // Taller than the tray, so that no gap appears when it is pulled past its top position.
              height: height + top,
              top: height,
              transform: [{ translateY: Animated.multiply(motion.height, -1) }],
            },
          ]}
        >
          {isBare ? null : <TrayHeader isLiveList={!!list?.live} />}
          <View style={{ height: Math.max(room, points[1]!) - header }}>
            {props.scrollsItself ? (
              content
            ) : (
              <RevealingScrollView scrollEnabled={room >= top} bounces={false} {...tray.scroll}>
                <View
                  style={{
                    minHeight: reported ? Math.max(reported + Math.max(extraHeight, bottom), top - header) : undefined,
                  }}
                >
                  {content}
                </View>
              </RevealingScrollView>
            )}
          </View>
        </Animated.View>
        {/* Rendered before `Outer`, so that the comment field in `Outer` covers the floating element. */}
        {isOpen && floating ? <View style={styles.floating}>{floating}</View> : null}
        {Outer ? <Outer navigation={navigation} route={route} isOpen={isOpen} /> : null}
      </Layer>
    </View>
  );
}

// The tray has its own transition, so disable the navigator's.
BottomTrayModal.navigationOptions = { headerShown: false, animation: 'none' };

export default BottomTrayModal;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  place: { padding: 0 },
  floating: { ...StyleSheet.absoluteFill, zIndex: 0, pointerEvents: 'box-none' },
  sheet: {
    ...Columns.reading,
    position: 'absolute',
    overflow: 'hidden',
  },
});
