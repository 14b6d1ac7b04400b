import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { DefaultColors } from '@/ui/theme/palettes';
import { withModalBehavior } from '../withModalBehavior';
import { ZephrinVideo } from '../ZephrinVideo';
import { CloseCross } from './CloseCross';
import { Layer } from './Layer';

const BACKGROUND = DefaultColors.BLACK.replace(/,1\)$/, ',0.85)');

function VideoModalScreen({ navigation, route }: ScreenProps<'VideoModal'>) {
  const [videoUrl] = useState(route.params?.videoUrl);
  const { width, height } = useWindowDimensions();
  useEffect(() => {
    if (!videoUrl) closeSelf({ navigation, route });
  }, [videoUrl, navigation, route]);

  return (
    <Layer label="Video" ground={BACKGROUND} contentStyle={styles.page}>
      {/* Keep the whole video visible in a wide window. */}
      {videoUrl ? <ZephrinVideo uri={videoUrl} width={Math.min(width, (height * 16) / 9)} /> : null}
      <CloseCross onPress={() => closeSelf({ navigation, route })} />
    </Layer>
  );
}

export const VideoModal = withModalBehavior(VideoModalScreen);
export default VideoModal;

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    padding: 0,
  },
});
