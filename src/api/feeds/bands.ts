import { Constants } from '@/core/Constants';
import type { Done, Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { deferClubUpdates } from '@/records/upsertNested';
import { CacheManager } from '@/session/cache/CacheManager';
import { request } from '../CoreService';
import type { Cards } from '../routes/feed';
import { type Band, BandCall, type BandLayout } from './BandCall';

const isNew = (item: Item) => !itemRecords.hasItem(item) || !itemRecords.getItem(item)?.recommended;

const bandOf = (layout: BandLayout, cards?: Cards<object> | null): Band => ({
  title: cards?.title ?? '',
  // A null entry must not break this band or the queued ones.
  data: Array.isArray(cards?.data) ? cards.data.filter(Boolean) : [],
  ...layout,
});

/** Loads the content of bands. Cached bands are refreshed one after another. */
export const bands = {
  /** Unfinished requests for bands, in the order in which they are sent. */
  queue: [] as BandCall[],

  getDataForBand(layout: BandLayout, done: Done<Band>) {
    if (!layout.api) return done(new Error('This band has no address.'), bandOf(layout));
    if (layout.enableCache === false) return bands._getDataForBand(layout, done);
    // Cache only the server's data, because the screen passes its current layout with every call.
    CacheManager.getItemAndFetchNewDataWithToken<Cards<object>>(
      layout.api,
      layout.cacheToken ?? null,
      (error, cards) => done(error, bandOf(layout, cards)),
      (fetched) =>
        bands._addToQueue(
          new BandCall(layout, (error, band) => fetched(error, band && { title: band.title, data: band.data })),
        ),
    );
  },

  _getDataForBand(layout: BandLayout, done: Done<Band>) {
    const updateClubs = deferClubUpdates();
    request.get(layout.api!, ({ error, feed, discussions }) => {
      const band = bandOf(layout, layout.key === Constants.ITEM_BANDS.ITEM_DISCUSSIONS ? discussions : feed);
      if (layout.key === Constants.DISCOVER_BANDS.BASED_ON_RECS) band.data = band.data.filter(isNew);
      updateClubs(band.data);
      done(error, band);
    });
  },

  _addToQueue(call: BandCall) {
    // Requests that a previous user made never call back, so they would block the queue.
    if (bands.queue[0]?.isCurrent() === false) bands.queue.length = 0;
    bands.queue.push(call);
    bands._checkForQueueStart();
  },

  _checkForQueueStart() {
    if (bands.queue.length === 1) bands._makeNextCallFromQueue();
  },

  /** Sends the first request in the queue, then the others, even if one fails or its callback throws. */
  _makeNextCallFromQueue() {
    const call = bands._getTopCallFromQueue();
    if (!call) return;
    const callback: Done<Band> = (error, band) => {
      try {
        call.callback?.(error, band);
      } finally {
        bands._removeTopCallFromQueue();
        bands._makeNextCallFromQueue();
      }
    };
    bands._getDataForBand(call.bandLayout, callback);
  },

  _getTopCallFromQueue: (): BandCall | undefined => bands.queue[0],
  _removeTopCallFromQueue: () => bands.queue.shift(),
};
