import type { GameDay } from '@/api/routes/misc';
import type { Ask, Club, Item, List } from '@/core/types';
import { GameHelper } from '@/features/arcade/GameHelper';
import { share as askTexts } from '../texts/asks';
import { share as groupTexts } from '../texts/groups';
import { share as itemTexts } from '../texts/items';
import { share as listTexts } from '../texts/lists';

interface ShareText {
  /** The whole text, including the link. */
  message?: string;
  simpleMessage?: string;
  shareUrl?: string;
  subject?: string;
  /** "invite" or "link", for analytics. */
  type?: string;
}

/** What to share: a record, a text or a game. For a post in a group, `club` is set too. */
export interface ShareRequest {
  ask?: Ask;
  list?: List;
  item?: Item;
  club?: Club;
  text?: ShareText;
  game?: string;
  gameData?: GameDay | null;
  /** Whether a post in a group is being shared. If so, copying the link is suggested first. */
  postedItem?: boolean;
  /** Adds the user's id to the link, so that it opens their review. */
  shareWithComment?: boolean;
  origin?: string;
  /** Called once the share has ended, with the error if it failed. */
  callback?(error?: unknown, result?: unknown): void;
  /** Returns whether the user is still waiting. If not, nothing opens. */
  isWanted?(): boolean;
}

export async function textOf({ ask, list, item, club, text, game, gameData, ...rest }: ShareRequest) {
  if (ask) return askTexts.getTextObject(ask);
  if (list) return listTexts.getTextObject(list);
  if (item) return itemTexts.getTextObject(item, rest.shareWithComment);
  if (club) return groupTexts.getTextObject(club);
  if (game) return GameHelper.getTextObject(game, gameData);
  return text ?? {};
}
