import { useEffect, useState } from 'react';
import { Image, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useTheme } from '@/ui/theme/useTheme';
import { withModalBehavior } from '../withModalBehavior';
import { useHeldFocus } from './useHeldFocus';

/** A picture and two lines of text in the center. Closes when pressed, or after `timeToDisplay` seconds. */
function SmallCenteredModalScreen({ navigation, route }: ScreenProps<'SmallCenteredModal'>) {
  const { image, message, categoryText, callback, onRender, timeToDisplay } = route.params ?? {};
  const { Colors, TextStyles } = useTheme().Theme;
  const { width } = useWindowDimensions();
  const view = useHeldFocus();
  const [drawn, setDrawn] = useState(false);

  useEffect(() => {
    if (!drawn) return undefined;
    onRender?.();
    if (!timeToDisplay) return undefined;
    const timer = setTimeout(() => closeSelf({ navigation, route }), timeToDisplay * 1000);
    return () => clearTimeout(timer);
    // oxlint-disable-next-line react/exhaustive-deps -- once, after the first layout
  }, [drawn]);

  const line = [TextStyles.h5_5, styles.line, { color: Colors.WHITE }];
  return (
    <Pressable
      ref={view}
      role="button"
      aria-label={[message, categoryText].filter(Boolean).join(' ')}
      style={[styles.page, { backgroundColor: Colors.WHITE_25 }]}
      onPress={() => {
        callback?.();
        closeSelf({ navigation, route });
      }}
    >
      <View
        role="status"
        onLayout={() => setDrawn(true)}
        style={[styles.box, { width: Math.min(width, 480) / 3 + 40, backgroundColor: Colors.BLACK_70 }]}
      >
        {image ? <Image source={image} alt="" style={styles.picture} tintColor={Colors.WHITE} /> : null}
        <Text style={line}>{message}</Text>
        <Text style={[...line, TextStyles.weightMedium]}>{categoryText}</Text>
      </View>
    </Pressable>
  );
}

export const SmallCenteredModal = withModalBehavior(SmallCenteredModalScreen);
export default SmallCenteredModal;

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { alignItems: 'center', paddingVertical: 24, paddingHorizontal: 8, borderRadius: 8 },
  picture: { width: 72, height: 90, resizeMode: 'contain' },
  line: { lineHeight: 20, textAlign: 'center' },
});
