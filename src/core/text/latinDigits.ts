/** Invisible characters that set the direction of text. iPhones put them around a number copied from Contacts. */
const DIRECTIONS = /[\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/**
 * Replaces Arabic and Persian digits, which the number pads of many phones type, with the digits 0 to 9. Removes
 * invisible characters.
 */
export const latinDigits = (text: string) =>
  text.replace(DIRECTIONS, '').replace(/[\u0660-\u0669\u06F0-\u06F9]/g, (digit) => String(digit.charCodeAt(0) & 15));
