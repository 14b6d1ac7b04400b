import { impactAsync, ImpactFeedbackStyle } from 'expo-haptics';

const STYLES = {
  light: ImpactFeedbackStyle.Light,
  medium: ImpactFeedbackStyle.Medium,
  heavy: ImpactFeedbackStyle.Heavy,
};

export interface Haptics {
  impact(strength: 'light' | 'medium' | 'heavy'): void;
}

export const haptics: Haptics = {
  impact: (strength) => void impactAsync(STYLES[strength]).catch(() => {}),
};
