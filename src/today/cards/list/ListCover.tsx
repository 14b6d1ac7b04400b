import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import { pictures } from '@/platform/pictures';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import type { cardColours } from '../cardColours';

interface Props {
  uri: string;
  colours?: ReturnType<typeof cardColours>;
  /** Below the header. */
  top: number;
}

/** A picture that leaves less than this free beside it fills the card. */
const NEARLY_FULL = 60;
const LEAST_WIDTH = 253;

/** The picture that a list's owner has chosen: in a frame, or behind everything when it is large enough. */
export function ListCover({ uri, colours, top }: Props) {
  const window = useWindowDimensions();
  const [size, setSize] = useState<{ width: number; height: number }>();
  useEffect(() => {
    let isOpen = true;
    pictures.size(uri).then(
      (known) => isOpen && setSize(known),
      () => {}, // the ground shows
    );
    return () => void (isOpen = false);
  }, [uri]);
  if (!size) return null;

  const width = Math.max(size.width, LEAST_WIDTH);
  if (window.width - width >= NEARLY_FULL) {
    return (
      <View style={[styles.wall, { paddingTop: top }]}>
        <ZephrinImage
          source={{ uri }}
          resizeMode="cover"
          style={[styles.frame, { width, aspectRatio: size.width / size.height }]}
        />
      </View>
    );
  }
  return (
    <View style={StyleSheet.absoluteFill}>
      <ZephrinImage source={{ uri }} resizeMode="cover" style={styles.full} />
      {colours ? (
        <Gradient colors={colours.bottom as [string, string]} locations={STOPS} style={StyleSheet.absoluteFill} />
      ) : null}
    </View>
  );
}

const STOPS = [0.2, 0.35, 0.75, 1] as const;

const styles = StyleSheet.create({
  wall: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  frame: { borderRadius: 14, overflow: 'hidden', maxHeight: '100%' },
  full: { width: '100%', height: '100%' },
});
