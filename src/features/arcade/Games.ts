import { ZephrinImages } from '@/ui/art/ZephrinImages';

const timed = { MAX_GUESSES: 6, GAME_TIME_IN_MS: 20_000, GAME_TIME: 20 };

/**
 * The daily games in display order. Their ids are also used in links and server routes, and as keys of their colors.
 */
export const Games = [
  {
    id: 'cinequip',
    title: 'Cinequip',
    route: 'Cinequip',
    description: 'Can you name the movie in 6\nseconds or less?',
    icon: ZephrinImages.CinequipIcon,
    config: { gameCategory: 'screenplay', MAX_GUESSES: 6, GAME_TIME_IN_MS: 1 },
  },
  {
    id: 'framequip',
    title: 'Framequip',
    route: 'Framequip',
    description: 'Can you name the movie poster\nin 20 seconds or less?',
    icon: ZephrinImages.FramequipIcon,
    config: { gameCategory: 'screenplay', ...timed },
  },
  {
    id: 'streamquip',
    title: 'STREAMquip',
    route: 'Streamquip',
    description: 'For those that binge Netflix.\nTest your knowledge.',
    icon: ZephrinImages.StreamquipIcon,
    config: { gameCategory: 'screenplay', ...timed },
  },
  {
    id: 'pagequip',
    title: 'Pagequip',
    route: 'Pagequip',
    description: 'Can you guess the book cover in\n20 seconds or less?',
    icon: ZephrinImages.PagequipIcon,
    config: { gameCategory: 'books', ...timed },
  },
] as const;

export type Game = (typeof Games)[number];
export type GameId = Game['id'];

/** Returns undefined for an unknown id, such as one from a link. */
export const gameOf = (id?: string) => Games.find((game) => game.id === id);
