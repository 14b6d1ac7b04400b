import { DefaultColors } from './palettes';

/** White text with a shadow, so that it stays readable on pale backgrounds. */
export const whiteText = {
  color: DefaultColors.WHITE,
  textShadowColor: 'rgba(0, 0, 0, 0.5)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 3,
} as const;
