/** Replaces Arabic and Persian digits, which the number pads of many phones type, with the digits 0 to 9. */
export const latinDigits = (text: string) =>
  text.replace(/[\u0660-\u0669\u06F0-\u06F9]/g, (digit) => String(digit.charCodeAt(0) & 15));
