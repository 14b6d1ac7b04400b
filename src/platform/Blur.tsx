import { BlurView } from 'expo-blur';
import type { StyleProp, ViewStyle } from 'react-native';

interface Props {
  /** From 0 to 100. */
  blurAmount: number;
  blurType: 'light' | 'dark';
  style?: StyleProp<ViewStyle>;
}

export const Blur = ({ blurAmount, blurType, style }: Props) => (
  <BlurView intensity={blurAmount} tint={blurType} style={style} />
);
