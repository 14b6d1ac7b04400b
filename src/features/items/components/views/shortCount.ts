import { NumberHelper } from '@/core/NumberHelper';

/** Abbreviates counts, without a fraction above 9999: 7, 1.5K, 12K. */
export function shortCount(count: number) {
  let text = String(count);
  NumberHelper.abbreviateNumber(count, (value, suffix) => {
    text = `${count > 9999 ? Math.round(Number(value)) : value}${suffix}`;
  });
  return text;
}
