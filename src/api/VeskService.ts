import { request } from './CoreService';
import { address } from './route';

/** What reviews have in common. */
export interface ReviewSummary {
  overview?: string;
  commonly_mentioned_pros?: string[];
  commonly_mentioned_cons?: string[];
}

/** What the companion makes of other people's words. */
export const VeskService = {
  /** Null when there is none. */
  async summarizeReveiws(thirdPartyId?: string | number, category?: string): Promise<ReviewSummary | null> {
    if (!thirdPartyId || !category) return null;
    const url = address('/api/gptplugin/generate/review/summary/:category/:thirdPartyId', { category, thirdPartyId });
    return new Promise((resolve) => {
      request.get<{ summary: ReviewSummary }>(url, ({ error, summary }) => resolve((!error && summary) || null));
    });
  },
};
