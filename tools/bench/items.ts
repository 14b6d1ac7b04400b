import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { autorun } from 'mobx';
import type { Item } from '../../src/core/types';
import { itemGroups } from '../../src/records/items/groups';
import { itemRecords } from '../../src/records/items/records';
import { median, type Figure } from './figure';

const ITEM_COUNT = 10_000;
const MB = 1_048_576;

setFlagsFromString('--expose_gc');
const collectGarbage = runInNewContext('gc') as () => void;
const used = () => {
  collectGarbage();
  return process.memoryUsage().heapUsed;
};

function time(work: () => void) {
  const began = performance.now();
  work();
  return performance.now() - began;
}

const rounds = (work: (round: number) => number) => median(Array.from({ length: 9 }, (_, round) => work(round)));

const day = (number: number) => new Date(Date.UTC(2018, 0, 1 + (number % 2900), number % 24)).toISOString();

/** Returns an item with all the fields that the app requests. `number` determines its state. */
function item(number: number): Item {
  const category = ['Movies', 'Shows', 'Books', 'Podcasts'][number % 4]!;
  const state = number % 3;
  return {
    _id: number.toString(16).padStart(24, '0'),
    id: number.toString(16).padStart(24, '0'),
    title: `The Long Road ${number}`,
    description: 'Two sisters cross a small country in winter, and find out why their father left. '.repeat(6),
    categories: [category],
    subcategories: ['Drama', 'Adventure'],
    tags: ['Fiction', 'Family'],
    image: `https://pictures.example/posters/${number}.jpg`,
    thirdPartyId: String(number),
    thirdPartyProvider: 'TMDB',
    bookmarked: state === 0,
    inProgress: state === 1,
    doneIt: state === 2,
    recommended: number % 5 === 0,
    disliked: false,
    archived: false,
    rating: state === 2 ? 1 + (number % 5) : null,
    latestInsight: number % 7 ? null : { _id: `c${number}`, comment: 'Stayed with me for days.', imageURLs: [] },
    belongsToLists: [],
    watchAvailability: ['Netflix', 'Apple TV'],
    contentRating: 'PG-13',
    totalRatings: 1200,
    averageRating: 4.1,
    releaseDate: day(number * 3),
    createDate: day(number),
    lastUpdateDate: day(number + 9),
    actionDate: day(number + 9),
    myStuffCreateDate: day(number),
    myStuffLastUpdateDate: day(number + 5),
    doneItDate: state === 2 ? day(number + 5) : null,
  };
}

/**
 * Measures how long the store takes to load 10,000 of the user's items and to process changes, and how much memory it
 * needs.
 */
export function measureItems(): Figure[] {
  const text = JSON.stringify(Array.from({ length: ITEM_COUNT }, (_, number) => item(number)));
  const parse = () => JSON.parse(text) as Item[];

  const parsing = rounds(() => time(parse));
  const loading = rounds(() => {
    itemRecords.reset();
    const items = parse();
    return time(() => itemRecords.populateItemMap(items));
  });

  itemRecords.reset();
  const items = parse();
  const before = used();
  itemRecords.populateItemMap(items);
  const weight = (used() - before) / MB;

  const sorting = rounds((round) => {
    itemRecords.addItemToMap({ ...item(8), doneItDate: day(round) });
    return time(() => itemGroups.getMyStuffItemsForCategory('Movies'));
  });

  let seen: unknown;
  const stop = autorun(() => {
    const shown = itemGroups.getMyStuffItemsForCategory('Movies');
    seen = [shown.length, itemRecords.getItem(items[5])?.rating];
  });
  const reaching = rounds((round) =>
    time(() => {
      itemRecords.addItemToMap({ ...item(5), doneIt: round % 2 === 0, rating: 1 + (round % 5) });
      if ((seen as unknown[])[1] !== 1 + (round % 5)) throw new Error('The change did not reach the observer');
    }),
  );
  const merging = rounds((round) => {
    const changed = items.slice(0, 500).map((one) => ({ ...one, rating: 1 + (round % 5), title: `Changed ${round}` }));
    return time(() => itemRecords.batchAddItemsToMap(changed));
  });
  stop();
  itemRecords.reset();

  return [
    { name: '10,000 own items into the store, against JSON.parse', value: loading / parsing, unit: 'times', goal: 1.5 },
    { name: "One item's change reaching a list of 5,000", value: reaching, unit: 'ms', goal: 16 },
    { name: '500 changed items into the store', value: merging, unit: 'ms', goal: 16 },
    { name: 'Sorting and grouping 5,000 items', value: sorting, unit: 'ms', goal: 16 },
    { name: 'Memory of the store beside its 10,000 items', value: weight, unit: 'MB', goal: 20 },
  ];
}
