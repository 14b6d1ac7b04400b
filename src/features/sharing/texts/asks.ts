import { Constants } from '@/core/Constants';
import { getFullName } from '@/core/personNames';
import { recordOf } from '@/core/refs';
import { slug } from '@/core/slug';
import type { Ask } from '@/core/types';
import { session } from '@/session/session';

const getShareUrl = ({ ask }: { ask: Ask }) => `${Constants.KORVANTA_APP_URL}ask/${slug(ask.askText ?? '')}-${ask._id}`;

const short = (text: string, shareUrl: string) => ({
  message: `${text}\n${shareUrl}`,
  simpleMessage: text,
  subject: text,
  shareUrl,
});

/** Returns the beginning of "… looking for a movie recommendation", such as "I'm" or "A friend is". */
function asker({ owner }: Ask) {
  const person = recordOf(owner);
  if ((person?._id ?? owner) === session.userId) return "I'm";
  return person ? `My friend, ${getFullName(person)} is` : 'A friend is';
}

export const share = {
  getShareUrl,

  getTextObject(ask: Ask) {
    const shareUrl = getShareUrl({ ask });
    if (ask.poll) return short('Check this poll out!', shareUrl);
    if (recordOf(ask.club)?.isPrivate || ask.open === false) return short('Check out this conversation!', shareUrl);
    const thing = Constants.SINGULAR_CATEGORY[ask.categories?.[0] ?? ''] ?? 'title';
    const wish = `${asker(ask)} looking for a ${thing} recommendation`;
    return {
      message: `Hi! 👋 ${wish} on Korvanta. Can you help? \n${shareUrl}`,
      simpleMessage: `Hi! ${wish}. Can you help?`,
      subject: `Can you recommend a ${thing}?`,
      shareUrl,
    };
  },
};
