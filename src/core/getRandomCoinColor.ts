import { KINDS } from './constants/kinds';

export function getRandomCoinColor(): string {
  const colors = KINDS.DEFAULT_USER_COIN_COLORS;
  return colors[Math.floor(Math.random() * colors.length)] as string;
}
