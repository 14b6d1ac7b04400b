import { KINDS } from './constants/kinds';

/** A colour for the round with a user's initials; each is as likely as the others. */
export function getRandomCoinColor(): string {
  const colors = KINDS.DEFAULT_USER_COIN_COLORS;
  return colors[Math.floor(Math.random() * colors.length)] as string;
}
