import { Image, StyleSheet } from 'react-native';
import { Device } from '@/core/Device';
import { FrameSequence } from '@/platform/FrameSequence';
import { ZephrinImages } from '@/ui/art/ZephrinImages';

/** Pulsing rings that draw attention to a button. */
export const Callout = () =>
  Device.isAndroid() ? (
    <Image source={ZephrinImages.CalloutAnimation} alt="" style={styles.still} />
  ) : (
    <FrameSequence images={ZephrinImages.CalloutImages} style={styles.moving} />
  );

const styles = StyleSheet.create({
  still: { position: 'absolute', top: -40, left: -40, width: 140, height: 140, pointerEvents: 'none' },
  moving: { position: 'absolute', top: -40, left: -40, right: -40, bottom: -20, pointerEvents: 'none' },
});
