import { ActiveFindService } from '@/api/ActiveFindService';
import type { Ask, Discussion, Failure, Hashtag, Item, List } from '@/core/types';
import { buildRequest, type FindRequest, type SearchRules, type SearchQuery } from './buildRequest';
import { applyFilters } from './filters';

export interface FindResults {
  items: Item[];
  lists: List[];
  asks: Ask[];
  hashtags: Hashtag[];
  discussions?: Discussion[];
}

type Show = (error: Failure | null, finds?: FindResults) => void;

/**
 * Request options that restrict which titles are in the response. The response can be reused for another search only if
 * that search is at least as restrictive.
 */
const LIMITING_FILTERS = ['subcategories', 'streamingServices', 'ageRatings', 'categoryToggles'] as const;

/** Returns the entries of a response that are objects, or an empty array if there is no list. */
export const withoutGaps = <Thing extends object>(things?: Thing[] | null): Thing[] =>
  Array.isArray(things) ? things.filter((thing: unknown) => !!thing && typeof thing === 'object') : [];

const isWithin = (now?: string[], sent?: string[]) => !sent || !!now?.every((key) => sent.includes(key));

/**
 * Searches the catalog for one screen. If the last request already covers a new search, for example because the user
 * only added a filter, its response is filtered locally. Calls back once, for the latest search only.
 */
export class CatalogSearch {
  /** The last request and the search that it was sent for. While the request is pending, `response` is null. */
  private lastRequest: { query: SearchQuery; request: FindRequest } | null = null;
  private response: FindResults | null = null;
  private latest: { query: SearchQuery; show: Show } | null = null;

  constructor(
    private readonly rules: SearchRules,
    private readonly find: typeof ActiveFindService.find = (...request) => ActiveFindService.find(...request),
  ) {}

  run(query: SearchQuery, show: Show) {
    this.latest = { query, show };
    if (this.isCovered(query)) this.callBack();
    else this.request(query);
  }

  private request(query: SearchQuery) {
    const request = buildRequest(query, this.rules);
    const sent = { query, request };
    this.lastRequest = sent;
    this.response = null;
    this.find(request.category, request.options, (error, items, lists, asks, hashtags, discussions) => {
      if (sent !== this.lastRequest) return;
      if (!error) {
        this.response = {
          items: withoutGaps(items),
          lists: withoutGaps(lists),
          asks: withoutGaps(asks),
          hashtags: withoutGaps(hashtags),
          discussions: withoutGaps(discussions),
        };
        return this.callBack();
      }
      const show = this.latest?.show;
      this.reset(); // allows a retry
      show?.(error);
    });
  }

  /** Discards the last response, or ignores it if it is still pending, so that the next search sends a new request. */
  reset() {
    this.lastRequest = null;
    this.response = null;
    this.latest = null;
  }

  /** Whether the last request also covers this search, because the search is the same or narrower. */
  private isCovered(query: SearchQuery) {
    if (!this.lastRequest || !this.isFilteredLocally(query)) return false;
    const { options: sent } = this.lastRequest.request;
    const { options: now } = buildRequest(query, this.rules);
    return (
      query.category === this.lastRequest.query.category &&
      query.text === this.lastRequest.query.text &&
      now.inTheaters === sent.inTheaters &&
      LIMITING_FILTERS.every((name) => isWithin(now[name], sent[name]))
    );
  }

  private isFilteredLocally({ text, category }: SearchQuery) {
    return !!text.trim() || !!this.rules.narrowsBrowsing?.(category);
  }

  private callBack() {
    if (!this.response || !this.latest) return;
    const { query, show } = this.latest;
    const { items: found } = this.response;
    const items = this.isFilteredLocally(query) ? applyFilters(found, query.filters, query.category) : found;
    // Without text, the response contains only some titles. If none of them matches the filters, others in the catalog
    // may.
    if (!items.length && !query.text.trim() && query !== this.lastRequest?.query) return this.request(query);
    this.latest = null;
    show(null, { ...this.response, items });
  }
}
