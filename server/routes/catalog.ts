import type { Offer } from '@/api/routes/catalog';
import { bestMatches, matcherFor, searchable } from '@/core/text/matchText';
import { catalog } from '../catalog/catalog';
import type { CatalogItem } from '../data/types';
import { type Call } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { ids, record, text } from '../http/read';

const search = (category: string) => (call: Call & { query: { q?: string } }) => ({
  results: catalog.search(call.query.q ?? '', category),
});

const one = (category: string, param: string) => (call: Call) => {
  const found = catalog.find(category, call.params[param] ?? '');
  if (!found) throw new Problem('This title could not be found.');
  return { result: { ...found.item, ...found.details } };
};

const similar = (category: string, param: string) => (call: Call) => {
  const found = catalog.find(category, call.params[param] ?? '');
  return { results: found ? catalog.similar(found.item) : [] };
};

const watch = (category: string, param: string) => (call: Call) => {
  const found = catalog.find(category, call.params[param] ?? '')?.item;
  const services = (found?.watchAvailability ?? []).map((name) => ({ name, kind: 'subscription' }));
  if (services.length && category === 'Movies') services.push({ name: 'Google Play', kind: 'rental' });
  const offer = ({ name, kind }: (typeof services)[number]): Offer => ({
    provider_name: name,
    provider_format_name: `${name} ${kind}`,
    provider_format_logos: { dark: `/pictures/sign/${name}.png` },
    watch_now_url: `https://www.justwatch.com/us/search?q=${encodeURIComponent(found?.title ?? '')}`,
  });
  return { result: { availabilities: services.map(offer) } };
};

function nearby(position: unknown, category?: string) {
  const { latitude, longitude, coords } = record(position);
  const [lat, lon] = [latitude ?? record(coords).latitude, longitude ?? record(coords).longitude].map(Number);
  const away = ({ geoLocation }: CatalogItem) => {
    const [x = 0, y = 0] = geoLocation?.coordinates ?? [];
    return Math.hypot((x - (lon ?? 0)) * Math.cos((y * Math.PI) / 180), y - (lat ?? 0));
  };
  const places = category ? catalog.in(category) : [...catalog.in('Places'), ...catalog.in('Restaurants')];
  return Number.isFinite(lat) && Number.isFinite(lon) ? places.sort((a, b) => away(a) - away(b)) : places;
}

const kind = (type = '') => (type.toLowerCase().startsWith('restaurant') ? 'Restaurants' : 'Places');

function named(places: CatalogItem[], typed = '') {
  if (!typed.trim()) return places;
  const match = matcherFor(typed);
  return bestMatches(places.map((thing) => ({ thing, match: match(searchable(thing.title)) })));
}

export const catalogs = family({
  'GET moviesSearchPath': search('Movies'),
  'GET showsSearchPath': search('Shows'),
  'GET booksSearchPath': search('Books'),
  'GET podcastSearchPath': search('Podcasts'),
  'GET moviesInTheatersPath': () => ({ results: catalog.in('Movies').filter((item) => item.inTheater) }),
  'GET moviesByIdV2Path': one('Movies', 'movieId'),
  'GET showsByIdPath': one('Shows', 'showId'),
  'GET booksByIdV2Path': one('Books', 'bookId'),
  'GET podcastByIdV2Path': one('Podcasts', 'podcastId'),
  'GET similarMoviesV2Path': similar('Movies', 'movieId'),
  'GET similarShowsPath': similar('Shows', 'showId'),
  'GET moviesWhereToWatchPath': watch('Movies', 'movieId'),
  'GET showsWhereToWatchPath': watch('Shows', 'showId'),

  'POST placesNearbyPath': ({ body, query }) => ({
    results: named(nearby(body.position, kind(query.type)), query.name),
  }),
  'GET placesByIdPath': ({ params }) => {
    const found = catalog.find('Places', params.placeId ?? '') ?? catalog.find('Restaurants', params.placeId ?? '');
    return { result: found ? [found.item] : [] };
  },
  'GET placeAutoCompletePath': ({ params }) => ({ result: named(nearby(null), params.input) }),
  'POST openPlacesPath': ({ body }) => ({ result: ids(body.thirdPartyIds) }),
  'POST reverseGeocodePath': ({ body }) => {
    const [longitude, latitude] = (record(body.geoLocation).coordinates as number[] | undefined) ?? [];
    return { result: text(nearby({ latitude, longitude })[0]?.displayLocation) };
  },

  'GET moviesSuggestionsPath': () => ({ movies: catalog.in('Movies').slice(0, 40) }),
  'GET showsSuggestionsPath': () => ({ shows: catalog.in('Shows') }),
  'GET booksSuggestionsPath': () => ({ books: catalog.in('Books') }),
  'GET podcastsSuggestionsPath': () => ({ podcasts: catalog.in('Podcasts') }),
  'POST restaurantsSuggestionsPath': ({ body }) => ({ restaurants: nearby(body.position, 'Restaurants') }),
  'POST placesSuggestionsPath': ({ body }) => ({ places: nearby(body.position, 'Places') }),
});
