import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A picture or a nested composition of an animation. */
interface LottieAsset {
  id: string;
  /** A picture's file name, or the picture itself as a data address. */
  p?: string;
  /** 1 when the picture lies in the document itself. */
  e?: number;
  [field: string]: unknown;
}

/** An animation document in the Lottie format. */
export interface LottieDocument {
  v: string;
  /** Frames a second. */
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

/** What a caller does with a shown animation. */
export interface LottieControls {
  /** Plays from the first frame to the last, or a range of frames; one past the end shows the last frame. */
  play(from?: number, to?: number): void;
  /** Stops on the first frame. */
  reset(): void;
  /** Stops where it is. */
  pause(): void;
}

export interface LottiePlayerProps {
  /** Names no files: its pictures lie inside. */
  source: LottieDocument;
  autoPlay: boolean;
  loop: boolean;
  style?: StyleProp<ViewStyle>;
  /** Runs when a play has reached its last frame. */
  onFinish?: () => void;
  ref?: Ref<LottieControls>;
}
