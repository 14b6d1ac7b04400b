import { processColor } from 'react-native';
import { darken, rgb, rgba, type Colour } from '@/core/colours';
import { DefaultColors } from '@/ui/theme/palettes';

/** Minimum contrast ratio of white text. */
const READABLE = 4.5;

const channel = (value: number) => {
  const share = value / 255;
  return share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
};
const whiteOver = ([red, green, blue]: Colour) =>
  1.05 / (0.2126 * channel(red) + 0.7152 * channel(green) + 0.0722 * channel(blue) + 0.05);

function parse(colour: string): Colour {
  const value = Number(processColor(colour) ?? 0);
  return [(value >> 16) & 255, (value >> 8) & 255, value & 255];
}

export function randomCardColour() {
  const colours = DefaultColors.CARD_COLORS_SOLID;
  return colours[Math.floor(Math.random() * colours.length)] as string;
}

/** Returns a background on which white text is readable, and the same color translucent for use over a picture. */
export function quizColours(headerColor: string) {
  let ground = parse(headerColor);
  while (whiteOver(ground) < READABLE) ground = darken(ground, 2);
  return { ground: rgb(ground), veil: rgba(ground, 0.8) };
}
