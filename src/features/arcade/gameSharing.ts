import type { GameDay } from '@/api/routes/misc';
import { push } from '@/nav/navigationRef';

interface PlayedDay {
  /** The game's id. */
  game: string;
  /** How the day went; without it the game itself is shared. */
  gameData?: GameDay | null;
  origin?: string;
  /** The address of a picture of this day, in place of the game's own. */
  picture?: string;
}

/** The way to share a game: its words come from `GameHelper`. */
export const gameSharing = {
  showGameShareTray: (day: PlayedDay) => push('CoreActionShareTray', { ...day, share: { title: 'Share Game' } }),
};
