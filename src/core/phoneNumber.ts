import { latinDigits } from './text/latinDigits';

const MAX_LENGTH = 14;

/** A North American number with its country code. */
const WITH_COUNTRY = /^1(\d{10})$/;

/** The country code of a number in international format. */
const COUNTRY = /^\+(1|7|2[07]|3[0-469]|4[013-9]|5[1-8]|6[0-6]|8[1246]|9[0-58]|\d{3})/;

/** Returns the country code of the user's number, or "1" (North America) if it has none. */
const countryOf = (own: string) => COUNTRY.exec(own)?.[1] ?? '1';

/**
 * Formats "2025550143" as "(202) 555-0143". Removes the country code that pasted numbers may have. Leaves foreign
 * numbers unchanged. If the user's own number (`own`) is foreign, leaves all numbers unchanged.
 */
export function formatPhone(typed: string, own = '') {
  const text = latinDigits(typed).trimStart();
  if (countryOf(own) !== '1') return text;
  const [, local = text] = WITH_COUNTRY.exec(text.replace(/\D/g, '')) ?? [];
  if (/^\s*[+0]/.test(local)) return local;
  return local.replace(/^(\d{3})(\d{3})(\d{4})/, '($1) $2-$3').slice(0, MAX_LENGTH);
}

/** Removes everything but the digits and a leading plus sign. Also removes the "(0)" from "+44 (0)7700 900123". */
export function toDialable(written: string) {
  const text = latinDigits(written);
  const isInternational = text.trim().startsWith('+');
  return isInternational ? `+${text.replace('(0)', '').replace(/\D/g, '')}` : text.replace(/\D/g, '');
}

/**
 * Returns a number in international format. If it has no country code, adds that of `own`, the user's number. If `own`
 * has none either, assumes a North American number.
 */
export function toInternational(text: string, own = '') {
  const digits = toDialable(text);
  if (digits.startsWith('+')) return digits;
  if (digits.startsWith('00')) return `+${digits.slice(2)}`;
  const country = countryOf(own);
  if (country === '1') return /^[1-9]\d{9}$/.test(digits) ? `+1${digits}` : `+${digits}`;
  const hasCountry = digits.length > 10 && digits.startsWith(country);
  return hasCountry ? `+${digits}` : `+${country}${digits.replace(/^0/, '')}`;
}
