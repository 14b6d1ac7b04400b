import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';

dayjs.extend(relativeTime);

const SHORT = 'en-short';
const shortForms = {
  ...dayjs.Ls.en,
  name: SHORT,
  relativeTime: {
    future: 'in %s',
    past: '%s ago',
    s: '%ds',
    // The count that comes with these is still one of the smaller unit.
    m: '1m',
    mm: '%dm',
    h: '1h',
    hh: '%dh',
    d: '1d',
    dd: '%dd',
    M: '1M',
    MM: '%dM',
    y: '1Y',
    yy: '%dY',
  },
};
dayjs.locale(shortForms as ILocale, undefined, true);

export interface RelativeTimeOptions {
  /** "3 hours" instead of "3 hours ago". */
  hideAgo?: boolean;
  /** "3h". */
  simplified?: boolean;
}

/** How far a moment lies from now, in English whatever the device speaks. Empty for what is no date. */
export function relativeTimeOf(
  time: Date | string | number | null | undefined,
  { hideAgo = false, simplified = false }: RelativeTimeOptions = {},
) {
  const moment = dayjs(time ?? null);
  if (!moment.isValid()) return '';
  return simplified ? moment.locale(SHORT).fromNow(true) : moment.locale('en').fromNow(hideAgo);
}
