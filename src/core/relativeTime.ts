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
    // The singular forms don't use "%d", because the library would insert the seconds, minutes and so on: "75m" instead
    // of "1m" after 75 seconds.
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
  /** Returns "3 hours" instead of "3 hours ago". */
  hideAgo?: boolean;
  /** Returns "3h". */
  simplified?: boolean;
}

/** Returns the time since a date, or until it, in English. Returns an empty string for an invalid date. */
export function relativeTimeOf(
  time: Date | string | number | null | undefined,
  { hideAgo = false, simplified = false }: RelativeTimeOptions = {},
) {
  const moment = dayjs(time ?? null);
  if (!moment.isValid()) return '';
  return simplified ? moment.locale(SHORT).fromNow(true) : moment.locale('en').fromNow(hideAgo);
}
