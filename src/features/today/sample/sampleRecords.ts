import { sampleItems } from './sampleItems';

const DAY_MS = 24 * 60 * 60_000;
const [film1, film2, film3, book] = sampleItems;
const books = [
  { title: 'Emma', categories: ['Books'], bookmarked: false, recommended: false },
  { title: 'Persuasion', categories: ['Books'], bookmarked: false, recommended: false },
];

export const before = (ms: number) => new Date(Date.now() - ms).toISOString();
export const people = {
  mara: { _id: '0000000000000000000000d1', firstName: 'Mara', lastName: 'Lind', handle: 'mara' },
  theo: { _id: '0000000000000000000000d2', firstName: 'Theo', lastName: '', handle: 'theo' },
};
const club = { _id: '0000000000000000000000e1', name: 'Slow Cinema', category: 'Screenplay', isPrivate: false };

const bookList = (id: string, title: string, items: object[]) => ({
  id,
  title,
  categories: ['Books'],
  isSystemList: false,
  isPrivate: false,
  excludedUsers: [],
  mentions: [],
  items,
});

/**
 * A list of movies and shows with all fields, and three lists of books. The book lists have no `_id`, as if they
 * weren't stored on the server.
 */
export const sampleLists = [
  {
    _id: '0000000000000000000000f1',
    id: '0000000000000000000000f1',
    title: 'Ten for a rainy weekend',
    description: 'Long ones, **best seen** in one go.',
    categories: ['Shows', 'Movies'],
    items: Array.from({ length: 10 }, (_, at) => ({
      ...[film1, film2, film3][at % 3],
      _id: `f1${at}`.padStart(24, '0'),
      thirdPartyId: String(9000 + at),
      title: `${[film1, film2, film3][at % 3]?.title} ${Math.floor(at / 3) + 1}`,
    })),
    owner: people.mara,
    club,
    isSystemList: false,
    isPrivate: false,
    live: false,
    sponsored: false,
    followers: [people.theo],
    likes: [people.theo],
  },
  bookList('0000000000000000000000f2', 'Austen in order', [...books, book ?? {}]),
  bookList('0000000000000000000000f3', 'Two for the train', [books[0] ?? {}, book ?? {}]),
  bookList('0000000000000000000000f4', 'Just one', [book ?? {}]),
] as const;

const suggestion = (at: number, likes: string[] = []) => ({
  _id: `a${at}`.padStart(24, '0'),
  itemInfo: sampleItems[at % 3],
  suggestedBy: people.theo,
  likes,
  comments: [],
});

export const sampleAsk = {
  _id: '0000000000000000000000a0',
  askText: 'What do I watch after a long day?',
  categories: ['Movies', 'Shows'],
  networkType: 'korvanta',
  owner: people.mara,
  club: null,
  intent: { streaming: ['Netflix'] },
  suggestions: [suggestion(1), suggestion(2, [people.mara._id, people.theo._id]), suggestion(3), suggestion(4)],
  createDate: before(2 * DAY_MS),
};

export const sampleDiscussion = {
  _id: '0000000000000000000000b0',
  text: 'The last episode changed how I see the first one.',
  owner: people.theo,
  club: { ...club, meta: { genreClub: true } },
  attachment: { ...film2, categories: ['Shows'], title: 'Severance', thirdPartyId: '95396' },
};
