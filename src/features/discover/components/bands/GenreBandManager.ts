import type { Band, BandLayout } from '@/api/feeds/BandCall';
import { FeedService } from '@/api/FeedService';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { keyEvent } from '@/core/events';
import { session } from '@/session/session';

const idOf = (category: string, slot: number) => `${category}_band_${slot}`;

/** Loads all genre bands of a category before it delivers any, so that the genre with the most items comes first. */
export const GenreBandManager = {
  /** The bands that have been delivered, by category and subscription id. */
  _categorySubscriptionData: {} as Record<string, { isCurrent(): boolean; bands: Record<string, Band> }>,

  addSubscriptions(layouts: BandLayout[], category: string) {
    if (!Array.isArray(layouts) || !category) return;
    GenreBandManager._categorySubscriptionData[category] = { isCurrent: session.createCheck(), bands: {} };
    const found: Band[] = [];
    for (const layout of layouts) {
      FeedService.getDataForBand(layout, (error, band) => {
        found.push(error || !band ? { type: 'item', title: '', data: [] } : band);
        if (found.length === layouts.length) GenreBandManager._deliver(found, category);
      });
    }
  },

  getFetchedDataForSubscriptionId(id: string): Band | null {
    const table = GenreBandManager._categorySubscriptionData[id.split('_')[0] ?? ''];
    return (table?.isCurrent() && table.bands[id]) || null;
  },

  _deliver(found: Band[], category: string) {
    const table = GenreBandManager._categorySubscriptionData[category];
    [...found]
      .reverse()
      .sort((one, other) => other.data.length - one.data.length)
      .forEach((band, slot) => {
        const id = idOf(category, slot);
        if (table) table.bands[id] = band;
        EventEmitterManager.emit(null, keyEvent(id), band);
      });
  },
};
