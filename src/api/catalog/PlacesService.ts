import type { Done, Item } from '@/core/types';
import { field } from '../callbacks';
import { request } from '../CoreService';
import { route } from '../route';
import type { Position } from '../routes/catalog';

type Kind = 'restaurants' | 'places';

export const PlacesService = {
  search(name: string, type: Kind, position: Position, done: Done<Item[]>) {
    PlacesService.searchByRank(name, type, position, 'distance', done);
  },

  searchByRank(
    name: string,
    type: Kind,
    position: Position,
    rankby: 'distance' | 'prominence' | null | undefined,
    done: Done<Item[]>,
  ) {
    const url = route('placesNearbyPath', {}, { name, type, rankby: rankby || 'distance' });
    request.post(url, { position }, field('results', done));
  },

  /** Calls back with an array that contains only this place. */
  getById(placeId: string | number, fields: string, done: Done<Item[]>) {
    request.get(route('placesByIdPath', { placeId }, { fields }), field('result', done));
  },

  autocomplete(text: string, done: Done<Item[]>) {
    const input = text.trim();
    if (!input) return done(null, []);
    request.get(route('placeAutoCompletePath', { input }), ({ error, result }) => done(error, result ?? []));
  },

  getOpenPlaces(thirdPartyIds: (string | number)[], done: Done<string[]>) {
    request.post(route('openPlacesPath'), { thirdPartyIds }, field('result', done));
  },

  getReverseGeo(geoLocation: NonNullable<Item['geoLocation']>, done: Done<string>) {
    request.post(route('reverseGeocodePath'), { geoLocation }, field('result', done));
  },
};
