import type { FullItem } from '@/core/FullItem';
import type { Item } from '@/core/types';
import { idFor, pick } from '../data/ids';
import type { CatalogueItem } from '../data/types';
import { trailerOf } from '../pictures/trailers';
import { type Row, several } from '../seed/readTable';

export interface Title {
  item: CatalogueItem;
  /** What only its own page shows. */
  details: Omit<FullItem, keyof Item>;
  /** Who acts in it. */
  cast?: string[];
  /** Who made a show. */
  creators?: string[];
  /** The things on its cover, as emoji. */
  picture?: string;
}

const personId = (name: string) => `nm${7_000_000 + pick(name, 900_000)}`;
const person = (name: string) => ({ name, imdbId: personId(name) });

function base(category: string, row: Row, provider: string, thirdPartyId: string | number): CatalogueItem {
  const name = `${category}/${row.title}`;
  const _id = idFor('title', name);
  const picture = `${category.toLowerCase()}/${thirdPartyId}`;
  return {
    _id,
    id: _id,
    thirdPartyId,
    thirdPartyProvider: provider,
    title: row.title ?? '',
    description: row.description ?? '',
    image: `/pictures/poster/${picture}.png`,
    imageBackdrop: `/pictures/backdrop/${picture}.png`,
    ...trailerOf(category, thirdPartyId),
    categories: [category],
    subcategories: several(row.genres),
    tags: several(row.tags),
    averageRating: (36 + pick(`average ${name}`, 14)) / 10,
    totalRatings: 12 + pick(`ratings ${name}`, 900),
    watchAvailability: several(row.services),
    createDate: '2026-01-01T00:00:00.000Z',
    lastUpdateDate: '2026-01-01T00:00:00.000Z',
    bookmarked: false,
    inProgress: false,
    doneIt: false,
    recommended: false,
    disliked: false,
    neutral: false,
    rating: null,
  };
}

const number = (text = '') => Number(text) || 0;
/** A number that the tables don't have for each title. */
const known = (text: string | undefined, unit = 1) => number(text) * unit || undefined;

const screen = (row: Row, makers: string[]) => ({
  runtime: number(row.minutes),
  credits: { crew: makers.map((name) => ({ job: 'Director', name })) },
  imdbCastCrew: { actor: several(row.cast).map(person), director: makers.map(person) },
});

const providerId = (category: string, row: Row) => String(500_000 + pick(`${category}/${row.title}`, 400_000));

/** Films that have come back to the cinemas. */
const ON_THE_BIG_SCREEN = new Set(['Interstellar', 'Back to the Future', 'Spirited Away', 'Alien']);

function movie(row: Row): Title {
  const item: CatalogueItem = {
    ...base('Movies', row, 'TMDB', providerId('Movies', row)),
    releaseDate: row.date,
    contentRating: row.contentRating,
    inTheater: ON_THE_BIG_SCREEN.has(row.title ?? ''),
  };
  const details: Title['details'] = {
    ...screen(row, several(row.director)),
    release_date: row.date,
    status: 'Released',
    budget: known(row.budget, 1e6),
    revenue: known(row.revenue, 1e6),
    vote_average: (item.averageRating ?? 4) * 2,
  };
  return { item, details, cast: several(row.cast) };
}

/** Ids count per category at the provider, so a film and a show can share one, as this pair does. */
const SAME_ID: Record<string, string> = { 'The Bear': 'Paddington 2' };

/** Series of which there will be more. Who likes one is asked whether they want to hear of that. */
const GOES_ON = new Set([
  'The Bear',
  'Severance',
  'Slow Horses',
  'Abbott Elementary',
  'Only Murders in the Building',
  'Black Mirror',
  'The Last of Us',
  'Bridgerton',
  'The Great British Bake Off',
  "Chef's Table",
]);

/** Its trailer's address leads nowhere, as happens with trailers. */
const LOST_TRAILER = 'Slow Horses';

function show(row: Row): Title {
  const twin = SAME_ID[row.title ?? ''];
  const item: CatalogueItem = {
    ...base('Shows', row, 'TMDB', twin ? providerId('Movies', { title: twin }) : providerId('Shows', row)),
    releaseDate: row.date,
    firstAirDate: row.date,
    lastAirDate: row.lastDate,
    contentRating: row.contentRating,
  };
  if (row.title === LOST_TRAILER) item.kvTrailerUrl = '/clips/lost.mp4';
  const creators = several(row.creators);
  const details: Title['details'] = {
    ...screen(row, []),
    first_air_date: row.date,
    last_air_date: row.lastDate,
    credits: { crew: creators.map((name) => ({ job: 'Executive Producer', name })) },
    vote_average: (item.averageRating ?? 4) * 2,
    number_of_seasons: known(row.seasons),
    number_of_episodes: known(row.episodes),
    // Nobody has counted the seasons of most that go on.
    status: GOES_ON.has(item.title) || (!row.seasons && row.lastDate === '2025') ? 'Returning Series' : 'Ended',
  };
  return { item, details, cast: several(row.cast), creators };
}

/** An invented bookshop with its own sign, and real ones, which are searched for the book. */
const sellersOf = (words: string) => [
  { name: 'Harbour & Pine', image: '/pictures/sign/Harbour & Pine.png', link: '/pages/harbour-and-pine' },
  { name: 'Amazon', link: `https://www.amazon.com/s?k=${words}` },
  { name: 'ThriftBooks', link: `https://www.thriftbooks.com/browse/?b.search=${words}` },
];

function book(row: Row): Title {
  const thirdPartyId = idFor('book', row.title ?? '').slice(0, 12);
  const authors = several(row.author);
  const words = row.isbn || encodeURIComponent(`${row.title} ${authors[0]}`);
  const item: CatalogueItem = {
    ...base('Books', row, 'Google Books', thirdPartyId),
    id: thirdPartyId,
    subcategories: authors,
    tags: [...new Set([...several(row.genres), ...several(row.tags)])],
    publishedDate: row.date,
    releaseDate: row.date,
  };
  const details: Title['details'] = {
    ISBN: row.isbn,
    volumeInfo_authors: authors,
    volumeInfo_publisher: row.publisher,
    volumeInfo_publishedDate: row.date,
    volumeInfo_pageCount: known(row.pages),
    volumeInfo_categories: several(row.genres),
    volumeInfo_industryIdentifiers: row.isbn ? [{ type: 'ISBN_13', identifier: row.isbn }] : [],
    volumeInfo_infoLink: row.isbn
      ? `https://books.google.com/books?vid=ISBN${row.isbn}`
      : `https://www.google.com/search?tbm=bks&q=${words}`,
    whereToBuy: sellersOf(words),
  };
  return { item, details };
}

function podcast(row: Row): Title {
  const item: CatalogueItem = {
    ...base('Podcasts', row, 'iTunes', 100_000_000 + pick(`podcast ${row.title}`, 900_000_000)),
    releaseDate: row.date,
  };
  const details: Title['details'] = {
    artistName: row.host,
    contentAdvisoryRating: 'Clean',
    release_date: row.date,
    trackViewUrl: `https://podcasts.apple.com/us/search?term=${encodeURIComponent(row.title ?? '')}`,
    website: row.website || undefined,
    feedUrl: row.feed || undefined,
  };
  return { item, details };
}

function place(row: Row): Title {
  const thirdPartyId = `place-${idFor('place', row.title ?? '').slice(0, 10)}`;
  const coordinates = [number(row.longitude), number(row.latitude)];
  const item: CatalogueItem = {
    ...base(row.category ?? 'Places', row, 'Google Places', thirdPartyId),
    subcategories: several(row.kind),
    geoLocation: { type: 'Point', coordinates },
    address: row.city,
    displayLocation: row.city,
  };
  return { item, details: {} };
}

/** How a line of each table becomes a title. */
export const makers: Record<string, (row: Row) => Title> = {
  movies: movie,
  shows: show,
  books: book,
  podcasts: podcast,
  places: place,
};
