import { ItemStates } from '@/core/ItemStates';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import { STATES, type ItemState } from '../cards/categories';
import { recordsOf, valuesOf, type StoredCategory } from './facets';

interface FilterValue {
  id: string;
  title: string;
  /** Whether no item in the list has this value. */
  disabled?: boolean;
}

/** A group of filter values. If some are selected, items must match at least one of them. */
export interface FilterGroup {
  id: string;
  title: string;
  filters: FilterValue[];
  areFiltersMutallyExclusive: boolean;
}

const TITLES: Record<StoredCategory, { year: string; status: string }> = {
  Screenplay: { year: 'Year Watched', status: 'Watch Status' },
  Books: { year: 'Year Read', status: 'Book Status' },
  Podcasts: { year: 'Year Listened', status: 'Listen Status' },
};

const AGE_RATINGS = [
  'G',
  'M',
  'PG',
  'PG-13',
  'R',
  'NC-17',
  'TV-Y',
  'TV-Y7',
  'TV-G',
  'TV-PG',
  'TV-14',
  'TV-MA',
  'unrated',
];
const rankOf = (rating: string) => (AGE_RATINGS.includes(rating) ? AGE_RATINGS.indexOf(rating) : AGE_RATINGS.length);

const TYPES = [
  ['Shows', 'Show'],
  ['Movies', 'Movie'],
  ['inTheater', 'In theaters only'],
] as const;

/**
 * Returns the filter groups for one of the user's lists. Years, genres, streaming services and age ratings are included
 * only if they occur in the list.
 */
export function filterGroupsOf(category: StoredCategory, state?: ItemState): FilterGroup[] {
  const entries = recordsOf(category, state);
  const found = (id: string) => valuesOf(entries, id, category);
  const group = (id: string, title: string, filters: FilterValue[], areFiltersMutallyExclusive = false) =>
    filters.length ? [{ id, title, filters, areFiltersMutallyExclusive }] : [];
  const plain = (values: string[]) => values.map((value) => ({ id: value, title: value }));
  /** Always includes all values and disables those that no item has. */
  const fixed = (id: string, values: readonly (readonly [string, string])[]) => {
    const there = found(id);
    return values.map(([value, title]) => ({ id: value, title, disabled: !there.includes(value) }));
  };

  const { year, status } = TITLES[category] ?? TITLES.Screenplay!;
  const labels = ItemStates.ItemStateOptions[category] ?? [];
  const isDone = state === 'doneIt';
  const stars = [5, 4, 3, 2, 1].map((count) => [String(count), `${count} stars`] as const);
  return [
    ...(isDone ? group('yearCompleted', year, plain(found('yearCompleted').sort().reverse())) : []),
    ...group('genres', 'Genre', plain(found('genres').sort())),
    ...(state
      ? []
      : group(
          'status',
          status,
          fixed(
            'status',
            STATES.map((id, at) => [id, labels[at] ?? '']),
          ),
          true,
        )),
    ...(!state || isDone
      ? group('myRating', 'Your Rating', fixed('myRating', [...stars, ['unrated', 'Unrated']]))
      : []),
    ...(category === 'Screenplay'
      ? [
          ...group(
            'streamingService',
            'Streaming Service',
            plain(StreamingServiceHelper.sortProvidersByPriority(found('streamingService'))),
          ),
          ...group(
            'ageRating',
            'Age Rating',
            plain(found('ageRating').sort((one, other) => rankOf(one) - rankOf(other))),
          ),
          ...group('screenplayCategory', 'Type', fixed('screenplayCategory', TYPES), true),
        ]
      : []),
  ];
}
