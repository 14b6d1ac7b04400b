import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type LayoutChangeEvent } from 'react-native';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { isSmallWindow } from './yearSlides';

const FRAME = '#FFA739';
const BARS = [0, 1, 2];
/** In a wider window, the three pictures would be too far apart. */
const MAX_WIDTH = 480;

/**
 * Shows pictures of the month's three most popular items in frames. `images` lists them from left to right, with the
 * most popular item in the middle.
 */
export function FramedPictures({ images }: { images: string[] }) {
  const width = Math.min(useWindowDimensions().width, MAX_WIDTH);
  const [measured, setMeasured] = useState(3 * (isSmallWindow() ? 80 : 100));
  const _measureFrame = ({ nativeEvent }: LayoutChangeEvent) => setMeasured(nativeEvent.layout.height);

  const high = Math.min(measured, 1.5 * ((width - 60) / 3));
  const low = (2 * high) / 3;
  const narrow = low / 1.5;
  const side = (width - high / 1.5 + 6) / 4;
  const left = side - 16 - narrow / 2;
  const right = width / 2 + side;
  const frames = [
    { width: narrow, height: low, top: high - low - 15, left },
    { width: high / 1.5, height: high, top: 0, left: width / 2 - 16 - high / 3 },
    { width: narrow, height: low, top: -15, left: right },
  ];
  const marks = [
    { top: high - low - 35, left: left + narrow / 4 },
    { top: low + 5, left: right + narrow / 4 },
  ];
  return (
    <View style={styles.room} onLayout={_measureFrame}>
      <View style={{ width: width - 20, height: high }}>
        <View style={[styles.band, { width: width - 20, height: high / 3 + 39, top: high / 3 - 27 }]} />
        {marks.map((place, at) => (
          <View key={at} style={[styles.marks, { width: narrow / 2 + 6 }, place]}>
            {BARS.map((bar) => (
              <View key={bar} style={styles.bar} />
            ))}
          </View>
        ))}
        {images.map((uri, at) => {
          const place = frames[at] ?? { ...frames[2]!, top: 0 };
          return (
            <View
              key={at}
              style={[
                styles.frame,
                { ...place, width: place.width + 6, height: place.height + 6, zIndex: at === 1 ? 1 : 0 },
              ]}
            >
              <ZephrinImage source={{ uri }} alt="" resizeMode="stretch" style={styles.picture} />
            </View>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 160 },
  band: { position: 'absolute', left: 0, backgroundColor: 'rgba(249,211,145,1)' },
  marks: { position: 'absolute', height: 12, flexDirection: 'row', justifyContent: 'space-between' },
  bar: { width: 6, height: 12, backgroundColor: '#FFF384' },
  frame: { position: 'absolute', borderWidth: 3, borderColor: FRAME, borderRadius: 6, overflow: 'hidden' },
  picture: { width: '100%', height: '100%', borderRadius: 3 },
});
