import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Dimensions, Easing, Platform, StyleSheet, View } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import { useTheme } from '@/ui/theme/useTheme';

const BAND = 100;
const WIDTH = Dimensions.get('window').width;

/** Adds a band of light that moves across an element, usually a placeholder. */
export function withSheenAnimation(element: ReactNode) {
  return function WithSheen() {
    const { Colors } = useTheme().Theme;
    const [offset] = useState(() => new Animated.Value(-BAND));

    useEffect(() => {
      const pass = Animated.sequence([
        Animated.delay(Math.random() * 1000),
        Animated.timing(offset, {
          toValue: WIDTH + BAND,
          duration: 1000,
          // Otherwise, lists in browsers would render no more rows while the animation is running.
          isInteraction: false,
          easing: Easing.linear,
          useNativeDriver: Platform.OS !== 'web',
        }),
      ]);
      const loop = Animated.loop(pass);
      loop.start();
      return () => loop.stop();
    }, [offset]);

    return (
      <View>
        {element}
        <View style={styles.sheen}>
          <Animated.View style={[styles.band, { transform: [{ translateX: offset }] }]}>
            <Gradient
              colors={[Colors.WHITE_0, Colors.WHITE_50, Colors.WHITE_0]}
              start={{ x: 0, y: 0 }}
              end={{ x: 1, y: 0 }}
              style={StyleSheet.absoluteFill}
            />
          </Animated.View>
        </View>
      </View>
    );
  };
}

const styles = StyleSheet.create({
  sheen: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: -BAND,
    right: -BAND,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  band: { width: BAND, height: '100%' },
});
