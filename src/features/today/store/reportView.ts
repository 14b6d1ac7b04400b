import { todayCards as report } from '@/analytics/tracking/todayCards';
import type { ListCard, ShownCard } from '@/core/cardTypes';
import { CACHE } from '@/core/constants/storageKeys';
import { CacheManager } from '@/session/cache/CacheManager';

interface View {
  index: number;
  origin: string;
}

/** Whether the user has taken over an automatic list. */
async function isClaimed(spark: ListCard) {
  const claimed = await CacheManager.getItemWithPromise<{ sparkId?: string }[]>(CACHE.USER_SPARKS);
  return Array.isArray(claimed) && claimed.some((one) => one?.sparkId === spark._id);
}

function reportList(list: ListCard, view: View) {
  const { reasonType } = list;
  if (reasonType === 'blmList') return report.viewedTodayBLMListCard({ list, ...view });
  if (reasonType === 'streaming') return report.viewedTodayStreamingListCard({ list, ...view });
  if (reasonType === 'targetedListCard') return report.viewedTodayTargetedListCard({ list, ...view });
  report.viewedTodayListCard({ list, ...view });
}

/** Tells what kind of card has come into view. */
export async function reportView(card: ShownCard, view: View, filters: string) {
  switch (card.type) {
    case 'item':
      if (card.reasonType === 'crossCatRecCards') return report.viewedCrossCategoryCard({ item: card, ...view });
      return report.viewedTodayCard({ item: card, ...view, filters });
    case 'spark':
      return report.viewedTodaySparkCard({ spark: card, hasClaimedSpark: await isClaimed(card), ...view });
    case 'list':
      return reportList(card, view);
    case 'ask':
      return report.viewedTodayAskCard({ item: card, ...view, commonRecs: card.commonRecs });
    case 'product':
      return report.viewedTodayProductCard({ card, ...view });
    case 'unlockCat':
      return report.viewedTodayUnlockCard({ card, ...view });
    case 'promoLinkCard':
      return report.viewedTodayPromoLinkCard({ promo: card, ...view });
    case 'quiz':
      return report.viewedTodayQuizCard({ card, ...view });
    case 'discussion':
      return report.viewedTodayDiscussionCard({ card, ...view });
    case 'savesList':
    case 'discoverList':
    case 'livelist':
      return report.viewedDiscoverListCard({ card, ...view });
    case 'dynamicCard':
      return report.viewedTodayDynamicListCard(view);
    case 'setStreamingServices':
      return report.viewedTodaySetStreamingCard(view);
  }
}
