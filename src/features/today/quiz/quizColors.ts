import { processColor } from 'react-native';
import { darken, rgb, rgba, type Color } from '@/core/colors';
import { DefaultColors } from '@/ui/theme/palettes';

/** Minimum contrast ratio for white text. */
const MIN_CONTRAST = 4.5;

const channel = (value: number) => {
  const share = value / 255;
  return share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
};
const whiteOver = ([red, green, blue]: Color) =>
  1.05 / (0.2126 * channel(red) + 0.7152 * channel(green) + 0.0722 * channel(blue) + 0.05);

function parse(color: string): Color {
  const value = Number(processColor(color) ?? 0);
  return [(value >> 16) & 255, (value >> 8) & 255, value & 255];
}

export function randomCardColor() {
  const colors = DefaultColors.CARD_COLORS_SOLID;
  return colors[Math.floor(Math.random() * colors.length)] as string;
}

/** Returns a background on which white text is readable, and a translucent version of it for use over a picture. */
export function quizColors(headerColor: string) {
  let ground = parse(headerColor);
  while (whiteOver(ground) < MIN_CONTRAST) ground = darken(ground, 2);
  return { ground: rgb(ground), veil: rgba(ground, 0.8) };
}
