import { request } from './CoreService';
import { route } from './route';
import type { ReviewSummary } from './routes/misc';

/** Texts written by Vesk, the built-in assistant. */
export const VeskService = {
  /** Resolves to null if there is no summary. */
  async summarizeReveiws(thirdPartyId?: string | number, category?: string): Promise<ReviewSummary | null> {
    if (!thirdPartyId || !category) return null;
    const url = route('reviewSummaryPath', { category, thirdPartyId });
    return new Promise((resolve) => {
      request.get(url, ({ error, summary }) => resolve(error ? null : summary));
    });
  },
};
