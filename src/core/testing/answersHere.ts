import { DateHelper } from '../DateHelper';
import { order } from '../items/order';
import { NumberHelper } from '../NumberHelper';
import { relativeTimeOf } from '../relativeTime';
import { TextHelper } from '../TextHelper';

// `everywhere.test` runs this file in several time zones and languages. The results in `same` must not differ.

const ago = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();
const done = { categories: ['Books'], doneItDate: '2025-12-31T23:30:00Z' };

console.log(
  JSON.stringify({
    language: new Intl.NumberFormat().resolvedOptions().locale,
    year: order.getGroupingFunction({ actionYear: true })(done),
    same: [
      relativeTimeOf(ago(3)),
      relativeTimeOf(ago(50), { simplified: true }),
      DateHelper.daysBetween('2026-03-28T12:00:00Z', '2026-03-30T12:00:00Z'), // daylight saving time begins in between
      NumberHelper.abbreviateNumber(1_234_567),
      TextHelper.convertToProperCase('TITANIC in istanbul'),
      TextHelper.isScreenplayCategory('MOVIES'),
    ],
  }),
);
