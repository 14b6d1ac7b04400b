import { KINDS } from './constants/kinds';

/** Returns a background color for a user's initials. */
export function getRandomCoinColor(): string {
  const colors = KINDS.DEFAULT_USER_COIN_COLORS;
  return colors[Math.floor(Math.random() * colors.length)] as string;
}
