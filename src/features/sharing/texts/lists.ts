import { Constants } from '@/core/Constants';
import { idOf } from '@/core/refs';
import { slug } from '@/core/slug';
import type { List } from '@/core/types';
import { FeatureManager } from '@/features/account/FeatureManager';
import { ownership } from '@/session/ownership';

const TV_CATEGORIES = ['Screenplay', 'Shows', 'Movies', 'TV Shows'];

function getShareUrl({ list }: { list: List }) {
  const onTvSite = TV_CATEGORIES.includes(list.categories?.[0] ?? '') && FeatureManager.isActive('New TV Share Links');
  const site = onTvSite ? Constants.KORVANTA_TV_APP_URL : Constants.KORVANTA_APP_URL;
  return `${site}list/${slug(list.title ?? '')}-${list._id}`;
}

export const share = {
  getShareUrl,

  getTextObject(list: List) {
    const things = Constants.SHARE[list.categories?.[0] ?? ''] ?? 'titles';
    const isOwn = ownership.isOwner(idOf(list.owner));
    const simpleMessage = isOwn
      ? `Hi! Check out this list of ${things} I created on Korvanta.`
      : `Hi! I found a great list of ${things} for you on Korvanta. Check it out - I think you'll like it!`;
    const shareUrl = getShareUrl({ list });
    return {
      simpleMessage,
      message: `${simpleMessage} \n${shareUrl}`,
      shareUrl,
      subject: isOwn ? `Check out my list of ${things}` : `Found a great list of ${things} for you!`,
    };
  },
};
