import { Constants } from '@/core/Constants';
import { recordOf } from '@/core/refs';
import type { Ask, List } from '@/core/types';
import { ownership } from '@/session/ownership';
import { share as askTexts } from '../texts/asks';

const ownerOf = ({ owner }: Ask | List) => recordOf(owner);
const isOwn = (thing: Ask | List) => !!ownerOf(thing) && ownership.isOwner(ownerOf(thing)?._id);

/** Returns the sentence that introduces a list. Set `isForYou` to address it to a friend. */
export function listSubject(list: List, isForYou: boolean) {
  const things = Constants.SHARE[list.categories?.[0] ?? ''] ?? 'titles';
  if (isOwn(list)) return `Hi! Check out this list of ${things} I created on Korvanta.`;
  return `Hi! I found a great list of ${things}${isForYou ? ' for you' : ''} on Korvanta.`;
}

export function askSubject(ask: Ask) {
  if (ask.open === false) return askTexts.getTextObject(ask).subject;
  const { firstName } = ownerOf(ask) ?? {};
  const who = isOwn(ask) ? "I'm" : `My Korvanta friend${firstName ? ` ${firstName}` : ''} is`;
  const thing = Constants.SINGULAR_CATEGORY[ask.categories?.[0] ?? ''] ?? 'title';
  return `Hi! ${who} ${ask.poll ? 'polling' : 'looking'} for a ${thing} recommendation. Can you help?`;
}
