import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import { pictures } from '@/platform/pictures';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import type { cardColors } from '../cardColors';
import { RailShade } from '../RailShade';
import { coverFrame, type Size } from './coverFrame';

interface Props {
  uri: string;
  category?: string;
  colors?: ReturnType<typeof cardColors>;
  /** Distance from the top of the window to the card's content, which starts below the header. */
  top: number;
}

type Stops = readonly [string, string, string, string];
const { PITCH_BLACK_0, PITCH_BLACK_08, PITCH_BLACK } = DefaultColors;
const DARK: Stops = [PITCH_BLACK_0, PITCH_BLACK_08, PITCH_BLACK, PITCH_BLACK];

export function ListCover({ uri, category, colors, top }: Props) {
  const window = useWindowDimensions();
  const [size, setSize] = useState<Size>();
  useEffect(() => {
    let isOpen = true;
    pictures.size(uri).then(
      (known) => isOpen && setSize(known),
      () => {}, // if the picture can't be loaded, the card's background remains visible
    );
    return () => void (isOpen = false);
  }, [uri]);
  if (!size) return null;

  const { isTall, isFull, ...frame } = coverFrame(size, window, top, category);
  const left = (window.width - frame.width) / 2;
  const picture = <ZephrinImage source={{ uri }} resizeMode="cover" style={StyleSheet.absoluteFill} />;
  if (left > 0) return <View style={[styles.picture, styles.framed, frame, { left }]}>{picture}</View>;

  const edge = frame.height * (isTall ? 0.15 : 0.05);
  const fade = isFull ? frame.height / 2 : edge;
  const end = isFull ? window.height : frame.top + frame.height;
  return (
    <View style={[StyleSheet.absoluteFill, styles.ground, { backgroundColor: colors?.top[0] }]}>
      <View style={[styles.picture, frame, { left }]}>
        {picture}
        <RailShade />
      </View>
      <Gradient
        colors={(colors?.top ?? [...DARK].reverse()) as Stops}
        locations={[0, 0.35, 0.95, 1]}
        style={[styles.edge, { top: frame.top, height: edge }]}
      />
      <Gradient
        colors={isFull ? DARK : ((colors?.bottom ?? DARK) as Stops)}
        locations={[0, 0.1, isFull ? 0.45 : 0.6, 0.91]}
        style={[styles.edge, { top: end - fade, height: fade }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { pointerEvents: 'none', backgroundColor: PITCH_BLACK },
  picture: { position: 'absolute', overflow: 'hidden', pointerEvents: 'none' },
  framed: { borderRadius: 14 },
  edge: { position: 'absolute', left: 0, right: 0 },
});
