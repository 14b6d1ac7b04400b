import { Constants } from '@/core/Constants';
import type { Done, Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { CacheManager } from '@/session/cache/CacheManager';
import { type Band, BandCall, type BandLayout } from './BandCall';
import { LatestFeeds } from './LatestFeeds';

interface Cards {
  title?: string;
  data?: object[];
}

/** What the user has recommended already is no news. */
const isNews = (item: Item) => !itemRecords.hasItem(item) || !itemRecords.getItem(item)?.recommended;

const bandOf = (layout: BandLayout, cards?: Cards): Band => ({
  title: cards?.title ?? '',
  // One bad entry must not keep the others, or the carousels that wait, from being shown.
  data: Array.isArray(cards?.data) ? cards.data.filter(Boolean) : [],
  ...layout,
});

/** The carousels of the discover screens. Those that are kept are asked for one after another. */
export class Bands extends LatestFeeds {
  /** The first one is on its way. */
  queue: BandCall[] = [];

  getDataForBand(layout: BandLayout, done: Done<Band>) {
    if (!layout.api) return done(new Error('This band has no address.'), bandOf(layout));
    if (layout.enableCache === false) return this._getDataForBand(layout, done);
    CacheManager.getItemAndFetchNewData<Band>(layout.api, done, (fetched) =>
      this._addToQueue(new BandCall(layout, fetched)),
    );
  }

  _getDataForBand(layout: BandLayout, done: Done<Band>) {
    this.get<{ feed: Cards; discussions: Cards }>(layout.api, ({ error, feed, discussions }) => {
      const band = bandOf(layout, layout.key === Constants.ITEM_BANDS.ITEM_DISCUSSIONS ? discussions : feed);
      if (layout.key === Constants.DISCOVER_BANDS.BASED_ON_RECS) band.data = band.data.filter(isNews);
      done(error, band);
    });
  }

  _addToQueue(call: BandCall) {
    this.queue.push(call);
    this._checkForQueueStart();
  }

  _checkForQueueStart() {
    if (this.queue.length === 1) this._makeNextCallFromQueue();
  }

  /** The queue moves on whatever the answer was, and also when its receiver fails. */
  _makeNextCallFromQueue() {
    const call = this._getTopCallFromQueue();
    if (!call) return;
    const answer: Done<Band> = (error, band) => {
      try {
        call.callback?.(error, band);
      } finally {
        this._removeTopCallFromQueue();
        this._makeNextCallFromQueue();
      }
    };
    // What a user who has left was waiting for is not asked for in the next one's name.
    if (call.isCurrent()) this._getDataForBand(call.bandLayout, answer);
    else answer({ code: Constants.IGNORE_RESULT }, bandOf(call.bandLayout));
  }

  _getTopCallFromQueue = (): BandCall | undefined => this.queue[0];
  _removeTopCallFromQueue = () => this.queue.shift();
}
