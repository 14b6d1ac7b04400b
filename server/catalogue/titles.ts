import type { FullItem } from '@/core/FullItem';
import type { Item } from '@/core/types';
import { idFor, pick } from '../data/ids';
import type { CatalogueItem } from '../data/types';
import { trailerOf } from '../pictures/trailers';
import { type Row, several } from '../seed/readTable';

/** What only the title's own page shows. */
interface Details extends Omit<FullItem, keyof Item> {
  casts?: string[];
  /** Of a show. */
  created_by?: { name: string }[];
  genres?: string[];
  publisher?: string;
  collectionName?: string;
  trackTimeMinutes?: number;
  formatted_address?: string;
  open_now?: boolean;
}

export interface Title {
  item: CatalogueItem;
  details: Details;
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

const screen = (row: Row, makers: string[]) => ({
  runtime: number(row.minutes),
  genres: several(row.genres),
  casts: several(row.cast),
  credits: {
    crew: makers.map((name) => ({ job: 'Director', name })),
    cast: several(row.cast).map((name) => ({ name })),
  },
  imdbCastCrew: { actor: several(row.cast).map(person), director: makers.map(person) },
});

const providerId = (category: string, row: Row) => String(500_000 + pick(`${category}/${row.title}`, 400_000));

/** Films that have come back to the cinemas. */
const ON_THE_BIG_SCREEN = new Set(['Interstellar', 'Back to the Future', 'Spirited Away', 'Alien']);

function movie(row: Row): Title {
  const item = base('Movies', row, 'TMDB', providerId('Movies', row));
  Object.assign(item, {
    releaseDate: row.date,
    contentRating: row.contentRating,
    inTheater: ON_THE_BIG_SCREEN.has(item.title),
  });
  const details = {
    ...screen(row, several(row.director)),
    release_date: row.date,
    status: 'Released',
    budget: number(row.budget) * 1e6,
    revenue: number(row.revenue) * 1e6,
    vote_average: (item.averageRating ?? 4) * 2,
  };
  return { item, details };
}

/** Ids count per category at the provider, so a film and a show can share one, as this pair does. */
const SAME_ID: Record<string, string> = { 'The Bear': 'Paddington 2' };

/** Its trailer's address leads nowhere, as happens with trailers. */
const LOST_TRAILER = 'Slow Horses';

function show(row: Row): Title {
  const twin = SAME_ID[row.title ?? ''];
  const item = base('Shows', row, 'TMDB', twin ? providerId('Movies', { title: twin }) : providerId('Shows', row));
  if (row.title === LOST_TRAILER) item.kvTrailerUrl = '/clips/lost.mp4';
  Object.assign(item, {
    releaseDate: row.date,
    firstAirDate: row.date,
    lastAirDate: row.lastDate,
    contentRating: row.contentRating,
  });
  const details = {
    ...screen(row, []),
    created_by: several(row.creators).map((name) => ({ name })),
    first_air_date: row.date,
    last_air_date: row.lastDate,
    credits: { crew: several(row.creators).map((name) => ({ job: 'Executive Producer', name })) },
    vote_average: (item.averageRating ?? 4) * 2,
    number_of_seasons: number(row.seasons),
    number_of_episodes: number(row.episodes),
    status: 'Ended',
  };
  return { item, details };
}

/** An invented bookshop with its own sign, and real ones, which are searched for the book. */
const sellersOf = (isbn = '') => [
  { name: 'Harbour & Pine', image: '/pictures/sign/Harbour & Pine.png', link: '/pages/harbour-and-pine' },
  { name: 'Amazon', link: `https://www.amazon.com/s?k=${isbn}` },
  { name: 'ThriftBooks', link: `https://www.thriftbooks.com/browse/?b.search=${isbn}` },
];

function book(row: Row): Title {
  const thirdPartyId = idFor('book', row.title ?? '').slice(0, 12);
  const item = base('Books', row, 'Google Books', thirdPartyId);
  const authors = several(row.author);
  Object.assign(item, {
    id: thirdPartyId,
    subcategories: authors,
    tags: [...new Set([...several(row.genres), ...several(row.tags)])],
    publishedDate: row.date,
    releaseDate: row.date,
  });
  const details = {
    ISBN: row.isbn,
    volumeInfo_authors: authors,
    volumeInfo_publisher: row.publisher,
    volumeInfo_publishedDate: row.date,
    volumeInfo_pageCount: number(row.pages),
    volumeInfo_categories: several(row.genres),
    volumeInfo_industryIdentifiers: row.isbn ? [{ type: 'ISBN_13', identifier: row.isbn }] : [],
    volumeInfo_infoLink: `https://books.google.com/books?vid=ISBN${row.isbn}`,
    whereToBuy: sellersOf(row.isbn),
  };
  return { item, details };
}

function podcast(row: Row): Title {
  const item = base('Podcasts', row, 'iTunes', 100_000_000 + pick(`podcast ${row.title}`, 900_000_000));
  Object.assign(item, { releaseDate: row.date });
  const details = {
    artistName: row.host,
    collectionName: row.title,
    genres: several(row.genres),
    publisher: row.publisher,
    trackTimeMinutes: number(row.minutes),
    contentAdvisoryRating: 'Clean',
    release_date: row.date,
    trackViewUrl: `https://podcasts.apple.com/us/search?term=${encodeURIComponent(row.title ?? '')}`,
    ...(row.website && { website: row.website }),
    ...(row.feed && { feedUrl: row.feed }),
  };
  return { item, details };
}

function place(row: Row): Title {
  const item = base(
    row.category ?? 'Places',
    row,
    'Google Places',
    `place-${idFor('place', row.title ?? '').slice(0, 10)}`,
  );
  const coordinates = [number(row.longitude), number(row.latitude)];
  Object.assign(item, {
    subcategories: [row.kind],
    geoLocation: { type: 'Point', coordinates },
    displayLocation: row.city,
  });
  return { item, details: { formatted_address: row.city, open_now: true } };
}

/** How a line of each table becomes a title. */
export const makers: Record<string, (row: Row) => Title> = {
  movies: movie,
  shows: show,
  books: book,
  podcasts: podcast,
  places: place,
};
