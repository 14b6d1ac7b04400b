import { todayCardEvents } from '@/analytics/events/todayCards';
import type { ListCard, ShownCard } from '@/core/cardTypes';
import { CACHE } from '@/core/constants/storageKeys';
import { CacheManager } from '@/session/cache/CacheManager';

interface View {
  index: number;
  origin: string;
}

async function isClaimed(spark: ListCard) {
  const claimed = await CacheManager.getItemWithPromise<{ sparkId?: string }[]>(CACHE.USER_SPARKS);
  return Array.isArray(claimed) && claimed.some((one) => one?.sparkId === spark._id);
}

function reportList(list: ListCard, view: View) {
  const { reasonType } = list;
  if (reasonType === 'blmList') return todayCardEvents.viewedTodayBLMListCard({ list, ...view });
  if (reasonType === 'streaming') return todayCardEvents.viewedTodayStreamingListCard({ list, ...view });
  if (reasonType === 'targetedListCard') return todayCardEvents.viewedTodayTargetedListCard({ list, ...view });
  todayCardEvents.viewedTodayListCard({ list, ...view });
}

export async function reportView(card: ShownCard, view: View, filters: string) {
  switch (card.type) {
    case 'item':
      if (card.reasonType === 'crossCatRecCards')
        return todayCardEvents.viewedCrossCategoryCard({ item: card, ...view });
      return todayCardEvents.viewedTodayCard({ item: card, ...view, filters });
    case 'spark':
      return todayCardEvents.viewedTodaySparkCard({ spark: card, hasClaimedSpark: await isClaimed(card), ...view });
    case 'list':
      return reportList(card, view);
    case 'ask':
      return todayCardEvents.viewedTodayAskCard({ item: card, ...view, commonRecs: card.commonRecs });
    case 'product':
      return todayCardEvents.viewedTodayProductCard({ card, ...view });
    case 'unlockCat':
      return todayCardEvents.viewedTodayUnlockCard({ card, ...view });
    case 'promoLinkCard':
      return todayCardEvents.viewedTodayPromoLinkCard({ promo: card, ...view });
    case 'quiz':
      return todayCardEvents.viewedTodayQuizCard({ card, ...view });
    case 'discussion':
      return todayCardEvents.viewedTodayDiscussionCard({ card, ...view });
    case 'savesList':
    case 'discoverList':
    case 'livelist':
      return todayCardEvents.viewedDiscoverListCard({ card, ...view });
    case 'dynamicCard':
      return todayCardEvents.viewedTodayDynamicListCard(view);
    case 'setStreamingServices':
      return todayCardEvents.viewedTodaySetStreamingCard(view);
  }
}
