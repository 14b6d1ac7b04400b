const SUFFIXES = ['', 'K', 'M', 'B', 'T'];
const awayFromZero = (value: number) => Math.sign(value) * Math.round(Math.abs(value));

export const NumberHelper = {
  /**
   * 12345 as "12.3K". The callback gets the number and the letter apart, before this returns; it isn't called without a
   * number. What is below zero comes as a text that keeps its decimal.
   */
  abbreviateNumber(value?: number | null, callback?: (value: number | string, suffix: string) => void) {
    if (typeof value !== 'number' || !value) return '0';
    // Two digits decide about the letter, so that 995 is "1K" already.
    const exponent = Number(Math.abs(value).toPrecision(2)).toExponential().split('e')[1];
    const thousands = Math.max(0, Math.floor(Math.min(Number(exponent), 14) / 3));
    const rounded = thousands ? awayFromZero((value * 10) / 1000 ** thousands) / 10 : awayFromZero(value);
    const short = value < 0 ? rounded.toFixed(thousands ? 1 : 0) : rounded;
    const suffix = SUFFIXES[thousands] ?? '';
    callback?.(short, suffix);
    return `${short}${suffix}`;
  },

  /** The same where large numbers are told without their decimals: "12K". */
  abbreviateRoughly(count: number) {
    let text = '0';
    NumberHelper.abbreviateNumber(count, (value, suffix) => {
      text = `${count > 9999 ? Math.round(Number(value)) : value}${suffix}`;
    });
    return text;
  },
};
