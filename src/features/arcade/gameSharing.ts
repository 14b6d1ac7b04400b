import type { GameDay } from '@/api/routes/misc';
import { push } from '@/nav/navigationRef';

interface PlayedDay {
  game: string;
  /** The user's result. Without it, the game itself is shared. */
  gameData?: GameDay | null;
  origin?: string;
  /** URL of a picture to show instead of the game's own. */
  picture?: string;
}

export const gameSharing = {
  showGameShareTray: (day: PlayedDay) => push('CoreActionShareTray', { ...day, share: { title: 'Share Game' } }),
};
