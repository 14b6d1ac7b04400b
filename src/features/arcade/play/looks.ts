import type { GameId } from '@/features/arcade/Games';
import { ZephrinImages } from '@/ui/art/ZephrinImages';

interface Look {
  picture: typeof ZephrinImages.CinequipIconLarge;
  size: { width: number; height: number };
  /** Text below the title on the start page. */
  line: string;
  adCategory: string;
  /** Background color during the game. */
  ground: string;
  backdrop: readonly [string, string];
  /** Text between asterisks is bold. */
  rules: string[];
}

const COUNT = 'You get *6 guesses* in total per day.\nHave fun and good luck!';
const timed = (goal: string, subject: string) => [
  `*${goal}*`,
  `• You have 20 seconds and 6 guesses to figure out the ${subject}.`,
  '• Pressing ‘guess’ pauses the timer. If you are wrong, or click ‘I don’t know’, the countdown resumes.',
  COUNT,
];

export const looks: Record<GameId, Look> = {
  cinequip: {
    picture: ZephrinImages.CinequipIconLarge,
    size: { width: 111, height: 126 },
    line: 'Can you name the movie\nin 6 seconds or less?',
    adCategory: 'Screenplay',
    ground: 'rgba(247, 218, 213, 1)',
    backdrop: ['rgba(255, 96, 90, 0.2)', 'rgba(255, 138, 53, 0.2)'],
    rules: [
      '• Watch a *one second version* of the entire movie - no pausing!',
      "• *Guess* the title, or *skip* if you don't know it.",
      "• If incorrect, you'll get to see a *longer & slower version* of the movie.",
      COUNT,
    ],
  },
  framequip: {
    picture: ZephrinImages.FramequipIconLarge,
    size: { width: 110, height: 110 },
    line: 'Can you name the movie\nposter in 20 seconds or less?',
    adCategory: 'Screenplay',
    ground: 'rgba(228, 216, 247, 1)',
    backdrop: ['rgba(161, 97, 255, 0.2)', 'rgba(254, 75, 182, 0.2)'],
    rules: timed('Guess the Framequip in 20 seconds.', 'movie poster'),
  },
  streamquip: {
    picture: ZephrinImages.StreamquipIconLarge,
    size: { width: 111, height: 126 },
    line: 'For those that binge Netflix.\nTest your knowledge.',
    adCategory: 'Screenplay',
    ground: 'rgba(247, 209, 206, 1)',
    backdrop: ['rgba(254, 75, 182, 0.2)', 'rgba(255, 60, 52, 0.2)'],
    rules: timed('Guess the STREAMquip in 20 seconds.', 'Netflix poster'),
  },
  pagequip: {
    picture: ZephrinImages.PagequipIconLarge,
    size: { width: 110, height: 110 },
    line: 'Can you name the book cover\nin 20 seconds or less?',
    adCategory: 'Books',
    ground: 'rgba(247, 211, 232, 1)',
    backdrop: ['rgba(254, 75, 129, 0.2)', 'rgba(255, 80, 227, 0.2)'],
    rules: timed('Guess the Book Cover in 20 seconds.', 'book'),
  },
};
