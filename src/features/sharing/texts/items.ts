import { Constants } from '@/core/Constants';
import { slug } from '@/core/slug';
import type { Item } from '@/core/types';
import { FeatureManager } from '@/features/account/FeatureManager';
import { session } from '@/session/session';

const TV_CATEGORIES = ['Screenplay', 'Shows', 'Movies'];

/** Returns the item's link. With `withUser`, it contains the user's id and opens their review. */
function getSharingURL(item: Item, withUser = false) {
  const category = item.categories?.[0] ?? '';
  const onTvSite = TV_CATEGORIES.includes(category) && FeatureManager.isActive('New TV Share Links');
  const site = onTvSite ? Constants.KORVANTA_TV_APP_URL : Constants.KORVANTA_APP_URL;
  const name = onTvSite ? `${slug(item.title ?? '')}-${item.thirdPartyId}` : item.thirdPartyId;
  return `${site}${category}/${name}${withUser ? `/${session.userId}` : ''}`;
}

export const share = {
  getSharingURL,
  getShareUrl: ({ item }: { item: Item }) => getSharingURL(item),

  getTextObject(item: Item, withUser = false) {
    const thing = Constants.SINGULAR_SHARE[item.categories?.[0] ?? ''] ?? 'title';
    const simpleMessage = `Hi! I found this ${thing} recommendation for you on Korvanta. Check it out - I think you'll like it!`;
    const shareUrl = getSharingURL(item, withUser);
    return {
      simpleMessage,
      shareUrl,
      message: `${simpleMessage} \n${shareUrl}`,
      subject: `You'll love this ${thing} recommendation!`,
    };
  },
};
