import type { Item } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';

const marks = {
  bookmarked: false,
  inProgress: false,
  doneIt: false,
  recommended: false,
  disliked: false,
  neutral: false,
  rating: null,
};

const film = (
  thirdPartyId: string,
  title: string,
  releaseDate: string,
  subcategories: string[],
  description: string,
) => ({
  ...marks,
  _id: thirdPartyId.padStart(24, '0'),
  id: thirdPartyId.padStart(24, '0'),
  thirdPartyId,
  thirdPartyProvider: 'TMDB',
  title,
  releaseDate: `${releaseDate}T00:00:00.000Z`,
  subcategories,
  description,
  categories: ['Movies'],
  contentRating: 'PG-13',
  image: ZephrinImages.TodayUnlockShowsNew.uri,
  sponsored: false,
});

const CLIP = 'https://samples.korvanta.example/trailers';

/** Three movies (the first two with a trailer), a book and a podcast. */
export const sampleItems: (Item & { category?: string })[] = [
  {
    ...film('603', 'The Matrix', '1999-03-31', ['Action', 'Sci-Fi'], 'A hacker learns that his world is not real.'),
    kvTrailerUrl: `${CLIP}/matrix.mp4`,
  },
  {
    ...film(
      '129',
      'Spirited Away',
      '2001-07-20',
      ['Animation', 'Fantasy'],
      'A girl finds work in a bathhouse for spirits.',
    ),
    kvTrailerUrl: `${CLIP}/spirited-away.mp4`,
  },
  film('550', 'Fight Club', '1999-10-15', ['Drama'], 'An office worker meets a soap maker with other plans.'),
  {
    ...marks,
    _id: '0000000000000000000000b1',
    id: 'wrOQLV6xB-wC',
    thirdPartyId: 'wrOQLV6xB-wC',
    thirdPartyProvider: 'Google Books',
    title: 'Pride and Prejudice',
    description: 'Elizabeth Bennet and Mr. Darcy misjudge each other.',
    categories: ['Books'],
    category: 'Books',
    subcategories: ['Jane Austen'],
    tags: ['Classics', 'Romance'],
    image: ZephrinImages.TodayUnlockBooksNew.uri,
  },
  {
    ...marks,
    _id: '0000000000000000000000c1',
    id: '0000000000000000000000c1',
    thirdPartyId: 917918570,
    thirdPartyProvider: 'iTunes',
    title: 'Serial',
    description: 'One story, told week by week.',
    categories: ['Podcasts'],
    category: 'Podcasts',
    subcategories: ['True Crime'],
    releaseDate: '2014-10-03T00:00:00.000Z',
    image: ZephrinImages.TodayUnlockPodcastsNew.uri,
  },
];
