import type { FullItem } from '@/core/FullItem';
import type { Item } from '@/core/types';
import { idFor, pick } from '../data/ids';
import type { CatalogItem } from '../data/types';
import { trailerOf } from '../pictures/trailers';
import { type Row, several } from '../seed/readTable';

export interface Title {
  item: CatalogItem;
  details: Omit<FullItem, keyof Item>;
  cast?: string[];
  creators?: string[];
  /** Emoji from which the title's poster and other pictures are drawn. */
  picture?: string;
}

/** The range is large, so that no two people share an id. */
const personId = (name: string) => `nm${10_000_000 + pick(name, 90_000_000)}`;
const person = (name: string) => ({ name, imdbId: personId(name) });

function base(category: string, row: Row, provider: string, thirdPartyId: string | number): CatalogItem {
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
const optionalNumber = (text: string | undefined, unit = 1) => number(text) * unit || undefined;

const screen = (row: Row, makers: string[]) => ({
  runtime: number(row.minutes),
  credits: { crew: makers.map((name) => ({ job: 'Director', name })) },
  imdbCastCrew: { actor: several(row.cast).map(person), director: makers.map(person) },
});

const providerId = (category: string, row: Row) => String(500_000 + pick(`${category}/${row.title}`, 400_000));

const IN_THEATERS = new Set(['Interstellar', 'Back to the Future', 'Spirited Away', 'Alien']);

function movie(row: Row): Title {
  const item: CatalogItem = {
    ...base('Movies', row, 'TMDB', providerId('Movies', row)),
    releaseDate: row.date,
    contentRating: row.contentRating,
    inTheater: IN_THEATERS.has(row.title ?? ''),
  };
  const details: Title['details'] = {
    ...screen(row, several(row.director)),
    release_date: row.date,
    status: 'Released',
    budget: optionalNumber(row.budget, 1e6),
    revenue: optionalNumber(row.revenue, 1e6),
  };
  return { item, details, cast: several(row.cast) };
}

/** Provider ids are only unique within a category. This show and movie share one, to test that. */
const SAME_ID: Record<string, string> = { 'The Bear': 'Paddington 2' };

/** Shows with more seasons to come. The app offers notifications to users who like one. */
const RETURNING_SHOWS = new Set([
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

const BROKEN_TRAILER = 'Slow Horses';

function show(row: Row): Title {
  const twin = SAME_ID[row.title ?? ''];
  const item: CatalogItem = {
    ...base('Shows', row, 'TMDB', twin ? providerId('Movies', { title: twin }) : providerId('Shows', row)),
    releaseDate: row.date,
    firstAirDate: row.date,
    lastAirDate: row.lastDate,
    contentRating: row.contentRating,
  };
  if (row.title === BROKEN_TRAILER) item.kvTrailerUrl = '/clips/lost.mp4';
  const creators = several(row.creators);
  const details: Title['details'] = {
    ...screen(row, []),
    first_air_date: row.date,
    last_air_date: row.lastDate,
    credits: { crew: creators.map((name) => ({ job: 'Executive Producer', name })) },
    number_of_seasons: optionalNumber(row.seasons),
    number_of_episodes: optionalNumber(row.episodes),
    // For rows without a number of seasons, assume that a show will return if it last aired in 2025.
    status: RETURNING_SHOWS.has(item.title) || (!row.seasons && row.lastDate === '2025') ? 'Returning Series' : 'Ended',
  };
  return { item, details, cast: several(row.cast), creators };
}

const sellersOf = (words: string) => [
  { name: 'Harbour & Pine', image: '/pictures/sign/Harbour & Pine.png', link: '/pages/harbour-and-pine' },
  { name: 'Amazon', link: `https://www.amazon.com/s?k=${words}` },
  { name: 'ThriftBooks', link: `https://www.thriftbooks.com/browse/?b.search=${words}` },
];

function book(row: Row): Title {
  const thirdPartyId = idFor('book', row.title ?? '').slice(0, 12);
  const authors = several(row.author);
  const words = row.isbn || encodeURIComponent(`${row.title} ${authors[0]}`);
  const item: CatalogItem = {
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
    volumeInfo_pageCount: optionalNumber(row.pages),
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
  const item: CatalogItem = {
    ...base('Podcasts', row, 'iTunes', 100_000_000 + pick(`podcast ${row.title}`, 900_000_000)),
    releaseDate: row.date,
  };
  const details: Title['details'] = {
    artistName: row.host,
    runtime: number(row.minutes),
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
  const item: CatalogItem = {
    ...base(row.category ?? 'Places', row, 'Google Places', thirdPartyId),
    subcategories: several(row.kind),
    geoLocation: { type: 'Point', coordinates },
    address: row.city,
    displayLocation: row.city,
  };
  return { item, details: {} };
}

export const makers: Record<string, (row: Row) => Title> = {
  movies: movie,
  shows: show,
  books: book,
  podcasts: podcast,
  places: place,
};
