import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { TabName } from '@/nav/tabNames';
import { Blur } from '@/platform/Blur';
import { FrameSequence } from '@/platform/FrameSequence';
import { focus } from '@/session/focus';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TabCell } from './TabCell';
import { useBarSignals } from './useBarSignals';
import { useSessionCallout } from './useSessionCallout';

/** The main tab bar. It overlaps the tabs, so they need a bottom padding of `Constants.ACTION_TAB_BAR_HEIGHT`. */
export function ActionTabBar({ state, navigation }: Pick<BottomTabBarProps, 'state' | 'navigation'>) {
  const { Colors } = useTheme().Theme;
  const signals = useBarSignals();
  const callout = useSessionCallout();
  const isOnToday = state.routes[state.index]?.name === 'Today';
  const colors = isOnToday ? DefaultColors : Colors;
  // The blur alone isn't dark enough for white labels.
  const background = isOnToday ? (Device.isAndroid() ? colors.BLACK : colors.BLACK_80) : colors.WHITE;
  useSafeAreaInsets(); // Re-renders when the system's navigation bar changes.
  if (signals.keyboardShown) return null;

  const press = (name: TabName) => {
    if (signals.suspended) return;
    if (name !== 'Today') callout.hide();
    if (name === 'My Stuff') signals.hideSavesPip();
    focus.tab = name;
    EventEmitterManager.emit(null, Constants.NAV.TAB_ON_PRESS, name);
    navigation.navigate(name, undefined, { merge: true }); // `merge` keeps the category in the URL.
  };

  return (
    <View role="tablist" style={[styles.bar, { height: Constants.ACTION_TAB_BAR_HEIGHT }]}>
      {isOnToday && !Device.isAndroid() ? (
        <Blur blurType="dark" blurAmount={20} style={StyleSheet.absoluteFill} />
      ) : null}
      <View style={[StyleSheet.absoluteFill, { backgroundColor: background }]} />
      <View style={[styles.row, { marginBottom: Constants.ACTION_TAB_BAR_HEIGHT - 60 }]}>
        {state.routes.map(({ key, name }, index) => (
          <View key={key} style={styles.cell}>
            <TabCell
              name={name as TabName}
              focused={index === state.index}
              isOnToday={isOnToday}
              colors={colors}
              pip={name === 'My Stuff' ? signals.savesPip : name === 'Asks' && signals.asksPip}
              onPress={() => press(name as TabName)}
            />
            {callout.tab === name && !Device.isAndroid() ? (
              <Animated.View style={[styles.callout, { opacity: callout.opacity }]}>
                <FrameSequence images={ZephrinImages.CalloutImages} style={styles.frames} />
              </Animated.View>
            ) : null}
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, zIndex: 1 },
  row: {
    flex: 1,
    flexDirection: 'row',
    marginHorizontal: Constants.ACTION_TAB_BAR_MARGIN,
  },
  cell: { flex: 1 },
  callout: { position: 'absolute', top: -30, left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  frames: { width: 70, height: 70 },
});
