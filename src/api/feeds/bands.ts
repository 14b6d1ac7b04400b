import { Constants } from '@/core/Constants';
import type { Done, Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { groupTaker } from '@/records/takeNested';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { request } from '../CoreService';
import { type Band, BandCall, type BandLayout } from './BandCall';

interface Cards {
  title?: string;
  data?: object[];
}

/** What the user has recommended already is no news. */
const isNews = (item: Item) => !itemRecords.hasItem(item) || !itemRecords.getItem(item)?.recommended;

const bandOf = (layout: BandLayout, cards?: Cards | null): Band => ({
  title: cards?.title ?? '',
  // One bad entry must not keep the others, or the carousels that wait, from being shown.
  data: Array.isArray(cards?.data) ? cards.data.filter(Boolean) : [],
  ...layout,
});

/** The carousels of the discover screens. Those that are kept are asked for one after another. */
export const bands = {
  /** The first one is on its way. */
  queue: [] as BandCall[],

  getDataForBand(layout: BandLayout, done: Done<Band>) {
    if (!layout.api) return done(new Error('This band has no address.'), bandOf(layout));
    if (layout.enableCache === false) return bands._getDataForBand(layout, done);
    // Only what the server says is kept: the layout is the screen's.
    CacheManager.getItemAndFetchNewDataWithToken<Cards>(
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
    const take = groupTaker();
    const sameSession = session.watch();
    request.get<{ feed: Cards; discussions: Cards }>(layout.api ?? '', ({ error, feed, discussions }) => {
      const band = bandOf(layout, layout.key === Constants.ITEM_BANDS.ITEM_DISCUSSIONS ? discussions : feed);
      if (layout.key === Constants.DISCOVER_BANDS.BASED_ON_RECS) band.data = band.data.filter(isNews);
      if (sameSession()) take(band.data);
      done(error, band);
    });
  },

  _addToQueue(call: BandCall) {
    bands.queue.push(call);
    bands._checkForQueueStart();
  },

  _checkForQueueStart() {
    if (bands.queue.length === 1) bands._makeNextCallFromQueue();
  },

  /** The queue moves on whatever the answer was, and also when its receiver fails. */
  _makeNextCallFromQueue() {
    const call = bands._getTopCallFromQueue();
    if (!call) return;
    const answer: Done<Band> = (error, band) => {
      try {
        call.callback?.(error, band);
      } finally {
        bands._removeTopCallFromQueue();
        bands._makeNextCallFromQueue();
      }
    };
    // What a user who has left was waiting for is not asked for in the next one's name.
    if (call.isCurrent()) bands._getDataForBand(call.bandLayout, answer);
    else answer({ code: Constants.IGNORE_RESULT }, bandOf(call.bandLayout));
  },

  _getTopCallFromQueue: (): BandCall | undefined => bands.queue[0],
  _removeTopCallFromQueue: () => bands.queue.shift(),
};
