import type { Done, Item } from '@/core/types';
import { request } from '../CoreService';
import { address, route } from '../route';

type Kind = 'restaurants' | 'places';

/** The catalog of places and restaurants. */
export const PlacesService = {
  search(name: string, type: Kind, position: object, done: Done<Item[]>) {
    PlacesService.searchByRank(name, type, position, 'distance', done);
  },

  searchByRank(
    name: string,
    type: Kind,
    position: object,
    rankby: 'distance' | 'prominence' | null | undefined,
    done: Done<Item[]>,
  ) {
    const url = route('placesNearbyPath', {}, { name, type, rankby: rankby || 'distance' });
    request.post<{ results: Item[] }>(url, { position }, ({ error, results }) => done(error, results));
  },

  /** Passes an array with one place. */
  getById(placeId: string | number, fields: string, done: Done<Item[]>) {
    const url = route('placesByIdPath', { placeId }, { fields });
    request.get<{ result: Item[] }>(url, ({ error, result }) => done(error, result));
  },

  autocomplete(text: string, done: Done<object[]>) {
    const input = text.trim();
    if (!input) return done(null, []);
    const url = route('placeAutoCompletePath', { input });
    request.get<{ result: object[] }>(url, ({ error, result }) => done(error, result ?? []));
  },

  getOpenPlaces(thirdPartyIds: (string | number)[], done: Done<unknown>) {
    request.post<{ result: unknown }>(address('/api/places/open'), { thirdPartyIds }, ({ error, result }) =>
      done(error, result),
    );
  },

  getReverseGeo(geoLocation: object, done: Done<unknown>) {
    request.post<{ result: unknown }>(address('/api/places/reverse/geocode'), { geoLocation }, ({ error, result }) =>
      done(error, result),
    );
  },
};
