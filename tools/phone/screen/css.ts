export const escape = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

export const px = (value: unknown) => (typeof value === 'number' ? `${value}px` : (value as string | undefined));

/** Converts a color to CSS. React Native packs alpha, red, green and blue into one number. */
export function colorOf(value: unknown) {
  if (typeof value === 'object' && value) return 'gray'; // a system color
  if (typeof value !== 'number') return undefined;
  const byte = (shift: number) => (value >>> shift) & 255;
  return `rgba(${byte(16)},${byte(8)},${byte(0)},${(byte(24) / 255).toFixed(3)})`;
}
