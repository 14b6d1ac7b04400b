import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A picture or a nested composition in an animation. */
interface LottieAsset {
  id: string;
  /** A picture's file name, or the picture itself as a data URL. */
  p?: string;
  /** 1 if the picture is embedded in the document. */
  e?: number;
  [field: string]: unknown;
}

export interface LottieDocument {
  v: string;
  /** Frames per second. */
  fr: number;
  ip: number;
  op: number;
  w: number;
  h: number;
  nm: string;
  ddd: number;
  assets: LottieAsset[];
  layers: { ind?: number; ty: number; nm?: string; [field: string]: unknown }[];
  markers?: unknown[];
  meta?: { g: string };
}

export interface LottieControls {
  /** Plays the whole animation or a range of frames. A range past the end shows the last frame. */
  play(from?: number, to?: number): void;
  /** Stops and returns to the first frame. */
  reset(): void;
  pause(): void;
}

export interface LottiePlayerProps {
  /** All pictures must be embedded in the document. */
  source: LottieDocument;
  autoPlay: boolean;
  loop: boolean;
  style?: StyleProp<ViewStyle>;
  onFinish?: () => void;
  ref?: Ref<LottieControls>;
}
