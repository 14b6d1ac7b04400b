import type { Done, Item } from '@/core/types';
import { field } from '../answers';
import { Config } from '../Config';
import { request } from '../CoreService';
import { withQuery } from '../route';

/** One way to watch a title: streamed, rented or bought from a provider. */
export interface Offer {
  provider_name: string;
  /** The provider with the kind of offer. */
  provider_format_name?: string;
  provider_format_logos?: { dark?: string };
  watch_now_url?: string;
  /** Where it stands in each quality. */
  formats?: { links?: { type?: string; url?: string }[] }[];
}

/** Where a title can be watched. */
export interface WhereToWatch {
  availabilities?: Offer[];
}

/** What the catalogues of films and shows have in common. Takes the path of each call. */
export const MicrofilmService = {
  search: (path: string, text: string, done: Done<Item[]>) =>
    request.get(withQuery(Config.host + path, { q: text }), field('results', done)),

  getById: (path: string, done: Done<Item>) =>
    request.get(withQuery(Config.host + path, { fields: '*' }), field('result', done)),

  getInTheaters: (path: string, done: Done<Item[]>) => request.get(Config.host + path, field('results', done)),

  getSimilar: (path: string, done: Done<Item[]>) => request.get(Config.host + path, field('results', done)),

  getWhereToWatch: (path: string, done: Done<WhereToWatch>) => request.get(Config.host + path, field('result', done)),
};
