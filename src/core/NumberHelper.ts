const SUFFIXES = ['', 'K', 'M', 'B', 'T'];
const awayFromZero = (value: number) => Math.sign(value) * Math.round(Math.abs(value));

export const NumberHelper = {
  /** 12345 as "12.3K". The callback gets the number and the letter apart; it isn't called without a number. */
  abbreviateNumber(value?: number | null, callback?: (value: number, suffix: string) => void) {
    if (typeof value !== 'number' || !value) return '0';
    // Two digits decide about the letter, so that 995 is "1K" already.
    const exponent = Number(Math.abs(value).toPrecision(2)).toExponential().split('e')[1];
    const thousands = Math.max(0, Math.floor(Math.min(Number(exponent), 14) / 3));
    const short = thousands ? awayFromZero((value / 1000 ** thousands) * 10) / 10 : awayFromZero(value);
    const suffix = SUFFIXES[thousands] ?? '';
    callback?.(short, suffix);
    return `${short}${suffix}`;
  },
};
