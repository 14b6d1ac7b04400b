import type { RichShare } from '@/api/routes/elf';
import { catalog } from '../catalog/catalog';
import { type Call, me } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { record, text } from '../http/read';
import { findAsk } from '../records/asks';
import { enterClub } from '../records/clubs';
import { findList } from '../records/lists';
import { groupPicture, reviewBy, storeSharePicture } from '../records/sharePictures';

export function checkCode({ query, service }: Call) {
  if (record(query).secret !== service.elfSecret) throw new Problem('The access code is wrong.');
}

const MAX_CHARACTERS = 120;

/**
 * Cuts long text after a word, if there is one near the end. Otherwise cuts between characters, because
 * `encodeURIComponent` throws on half an emoji.
 */
function shortened(words: string) {
  const characters = Array.from(words);
  if (characters.length <= MAX_CHARACTERS) return words;
  const start = characters.slice(0, MAX_CHARACTERS).join('');
  return `${start.replace(/\s+\S{0,20}$/, '')}…`;
}

/** Returns the path of a picture with this text. */
export const drawn = (shape: string, words: string) =>
  `/pictures/share/${shape}/${encodeURIComponent(shortened(words))}.png`;

function picturesOf(words: string): { richShare: RichShare } {
  const vertical = drawn('vertical', words);
  const others = { horizontal: drawn('horizontal', words), square: drawn('square', words) };
  return { richShare: { ...others, vertical, tiktok: vertical, tiktok_cover: vertical } };
}

const share = (wordsOf: (call: Call) => string) => (call: Call) => {
  checkCode(call);
  return picturesOf(wordsOf(call));
};

/**
 * Routes for the pictures that the app adds when users share titles, lists, asks and groups. In addition to the user's
 * token, they require an access code.
 */
export const sharePictures = family({
  'GET getShareListPath': (call) => {
    checkCode(call);
    const { title } = findList(call.visible, call.params.listId ?? '');
    const { richShare } = picturesOf(title);
    const horizontal = call.query.overlay ? drawn('list', title) : richShare.horizontal;
    return { richShare: { ...richShare, horizontal } };
  },
  'GET getShareAskPath': share((call) => findAsk(call.visible, call.params.askId ?? '').askText),
  'GET getShareClubPath': share((call) => enterClub(call.visible, call.params.clubId ?? '').name),
  'PUT updateShareClubPath': (call) => {
    checkCode(call);
    const club = enterClub(call.visible, call.params.clubId ?? '');
    if (!club.members.includes(me(call)._id)) throw new Problem('Only members can do this.');
    const picture = ownPicture(call.body.horizontalAdd);
    // Everyone sees this picture, and anyone can join a public group, so only the group's owner can replace it.
    if (!groupPicture(call.service.world, club) || club.owner === me(call)._id) club.shareImageUrl = picture;
    return picturesOf(club.name);
  },
  'POST generateItemShareImage': (call) => {
    checkCode(call);
    const { category = '', thirdPartyId = '' } = call.params;
    const { commentId: review } = call.query;
    const { world } = call.service;
    if (review && reviewBy(world, me(call)._id, category, thirdPartyId)?._id !== review)
      throw new Problem('That review is not yours.');
    const image = ownPicture(call.body.horizontal);
    storeSharePicture(world, { userId: me(call)._id, category, thirdPartyId }, image, !!review);
    const title = catalog.find(category, thirdPartyId)?.item.title ?? 'Korvanta';
    return { richShare: { ...picturesOf(title).richShare, horizontal: image } };
  },
});

/** Accepts only pictures that were uploaded here, because other users see them. */
function ownPicture(address: unknown) {
  if (!text(address).startsWith('/files/')) throw new Problem('That picture was not uploaded here.');
  return text(address);
}
