const SUFFIXES = ['', 'K', 'M', 'B', 'T'];
const awayFromZero = (value: number) => Math.sign(value) * Math.round(Math.abs(value));

export const NumberHelper = {
  /**
   * Formats 12345 as "12.3K". Also passes the number and the suffix to the callback, unless the value is 0 or missing.
   * Negative numbers are passed as strings, such as "-2.0".
   */
  abbreviateNumber(value?: number | null, callback?: (value: number | string, suffix: string) => void) {
    if (typeof value !== 'number' || !value) return '0';
    // Round to two digits first, so that 995 becomes "1K".
    const exponent = Number(Math.abs(value).toPrecision(2)).toExponential().split('e')[1];
    const thousands = Math.max(0, Math.floor(Math.min(Number(exponent), 14) / 3));
    const rounded = thousands ? awayFromZero((value * 10) / 1000 ** thousands) / 10 : awayFromZero(value);
    const short = value < 0 ? rounded.toFixed(thousands ? 1 : 0) : rounded;
    const suffix = SUFFIXES[thousands] ?? '';
    callback?.(short, suffix);
    return `${short}${suffix}`;
  },

  /** Like `abbreviateNumber`, but without decimals for 10,000 and above, such as "12K". */
  abbreviateRoughly(count: number) {
    let text = '0';
    NumberHelper.abbreviateNumber(count, (value, suffix) => {
      text = `${count > 9999 ? Math.round(Number(value)) : value}${suffix}`;
    });
    return text;
  },

  /** Converts a fraction to a whole percentage. Only 0 becomes 0%, and only 1 becomes 100%. */
  toPercent(fraction: number, round = Math.round) {
    if (fraction <= 0 || fraction >= 1) return fraction > 0 ? 100 : 0;
    return Math.min(99, Math.max(1, round(fraction * 100)));
  },
};
