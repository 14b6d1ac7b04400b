import type { GameDay } from '@/api/routes/misc';
import type { Ask, Club, Item, List } from '@/core/types';
import { GameHelper } from '@/features/arcade/GameHelper';
import { share as askTexts } from '../texts/asks';
import { share as groupTexts } from '../texts/groups';
import { share as itemTexts } from '../texts/items';
import { share as listTexts } from '../texts/lists';

/** The words with which a thing is shared. */
interface ShareText {
  /** Whole, with the link. */
  message?: string;
  simpleMessage?: string;
  shareUrl?: string;
  subject?: string;
  /** "invite" or "link", for the reports. */
  type?: string;
}

/** One thing to share to a network; a post in a group comes with the group. */
export interface ShareRequest {
  ask?: Ask;
  list?: List;
  item?: Item;
  club?: Club;
  text?: ShareText;
  game?: string;
  gameData?: GameDay | null;
  /** The user has just posted it in a group. */
  postedItem?: boolean;
  /** The item's link names who shares it, and so leads to their review. */
  shareWithComment?: boolean;
  origin?: string;
  /** Hears the end of it, once. */
  callback?(error?: unknown, result?: unknown): void;
  /** Whether the user still waits for it. What nobody waits for opens nothing. */
  isWanted?(): boolean;
}

/** What is shared, in words. */
export async function textOf({ ask, list, item, club, text, game, gameData, ...rest }: ShareRequest) {
  if (ask) return askTexts.getTextObject(ask);
  if (list) return listTexts.getTextObject(list);
  if (item) return itemTexts.getTextObject(item, rest.shareWithComment);
  if (club) return groupTexts.getTextObject(club);
  if (game) return GameHelper.getTextObject(game, gameData);
  return text ?? {};
}
