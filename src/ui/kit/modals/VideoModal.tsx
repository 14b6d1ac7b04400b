import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { DefaultColors } from '@/ui/theme/palettes';
import { withModalBehavior } from '../withModalBehavior';
import { ZephrinVideo } from '../ZephrinVideo';
import { CloseCross } from './CloseCross';
import { useHeldFocus } from './useHeldFocus';

/** A video of another site over the dimmed screen. */
function VideoModalScreen({ navigation, route }: ScreenProps<'VideoModal'>) {
  const [videoUrl] = useState(route.params?.videoUrl);
  const { width, height } = useWindowDimensions();
  const view = useHeldFocus();
  useEffect(() => {
    if (!videoUrl) closeSelf({ navigation, route });
  }, [videoUrl, navigation, route]);

  return (
    <View ref={view} tabIndex={-1} style={styles.page}>
      {/* In a wide window the whole picture still shows. */}
      {videoUrl ? <ZephrinVideo uri={videoUrl} width={Math.min(width, (height * 16) / 9)} /> : null}
      <CloseCross onPress={() => closeSelf({ navigation, route })} />
    </View>
  );
}

export const VideoModal = withModalBehavior(VideoModalScreen);
export default VideoModal;

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: DefaultColors.BLACK.replace(/,1\)$/, ',0.85)'),
  },
});
