import { NumberHelper } from '@/core/NumberHelper';

/** Abbreviates counts: 7, 1.5K, 12K. Above 9999, drops the decimals. */
export function shortCount(count: number) {
  let text = String(count);
  NumberHelper.abbreviateNumber(count, (value, suffix) => {
    text = `${count > 9999 ? Math.round(Number(value)) : value}${suffix}`;
  });
  return text;
}
