import type { Done, Item } from '@/core/types';
import { field } from '../callbacks';
import { Config } from '../Config';
import { request } from '../CoreService';
import { withQuery } from '../route';

/** A way to watch a title: stream, rent or buy it from a provider. */
export interface Offer {
  provider_name: string;
  /** Provider and type of offer. */
  provider_format_name?: string;
  provider_format_logos?: { dark?: string };
  watch_now_url?: string;
  /** Links per video quality. */
  formats?: { links?: { type?: string; url?: string }[] }[];
}

export interface WhereToWatch {
  availabilities?: Offer[];
}

/** Shared requests of the movie and show catalogs. Takes the path of the endpoint. */
export const MicrofilmService = {
  search: (path: string, text: string, done: Done<Item[]>) =>
    request.get(withQuery(Config.host + path, { q: text }), field('results', done)),

  getById: (path: string, done: Done<Item>) =>
    request.get(withQuery(Config.host + path, { fields: '*' }), field('result', done)),

  getInTheaters: (path: string, done: Done<Item[]>) => request.get(Config.host + path, field('results', done)),

  getSimilar: (path: string, done: Done<Item[]>) => request.get(Config.host + path, field('results', done)),

  getWhereToWatch: (path: string, done: Done<WhereToWatch>) => request.get(Config.host + path, field('result', done)),
};
