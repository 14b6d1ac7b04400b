import { useFocusEffect } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { dragArea } from '@/platform/dragArea';
import { Layer } from '@/ui/kit/modals/Layer';
import { openSheets } from '@/ui/kit/openSheets';
import { usePullDown } from '@/ui/kit/usePullDown';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** Name for screen readers. */
  label: string;
  minHeight: number;
  /** Called after a press outside, a swipe down or Back. */
  onClose(): void;
  /** An element to display on top of the sheet, such as a comment field. */
  over?: ReactNode;
  children: ReactNode;
}

const MAX_HEIGHT_RATIO = 0.92;
/** Fraction of the sheet that is already visible in the first frame. Starting at zero would feel slow. */
const INITIAL_RATIO = 0.5;

export function ShareSheet({ label, minHeight, onClose, over, children }: Props) {
  const { Colors, Layout } = useTheme().Theme;
  const { height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const { down, pan, scroll } = usePullDown(minHeight * INITIAL_RATIO, onClose);
  useFocusEffect(openSheets.add);

  const ground = { backgroundColor: Colors.WHITE };
  return (
    <Layer
      label={label}
      ground={DefaultColors.BLACK_50}
      style={styles.screen}
      contentStyle={styles.place}
      onClose={onClose}
    >
      <Animated.View
        {...pan}
        style={[
          Layout.sheet,
          styles.sheet,
          ground,
          dragArea.style,
          {
            minHeight: Math.min(minHeight + bottom, height * MAX_HEIGHT_RATIO),
            maxHeight: height * MAX_HEIGHT_RATIO,
            transform: [{ translateY: down }],
          },
        ]}
      >
        <View style={[styles.bar, { backgroundColor: Colors.C4C4C4_70 }]} />
        <ScrollView
          {...scroll}
          bounces={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.content, { paddingBottom: 24 + bottom }]}
        >
          {children}
        </ScrollView>
        {/* Covers the gap below the sheet while it is dragged up. */}
        <View style={[styles.below, ground]} />
      </Animated.View>
      {over}
    </Layer>
  );
}

const styles = StyleSheet.create({
  screen: { overflow: 'hidden' },
  place: { padding: 0 },
  sheet: {
    ...Columns.reading,
    position: 'absolute',
    bottom: 0,
  },
  bar: { alignSelf: 'center', width: 80, height: 4, borderRadius: 2, marginTop: 8, marginBottom: 12 },
  content: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 24, gap: 16 },
  below: { position: 'absolute', top: '100%', left: 0, right: 0, height: 200 },
});
