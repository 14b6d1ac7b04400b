import { type Animated, Platform } from 'react-native';

interface Deck {
  vertical?: boolean;
  itemWidth: number;
  itemHeight: number;
  /** How many points of each card behind the active one are visible. Defaults to 9. */
  layoutCardOffset?: number;
  data: readonly unknown[];
}

/**
 * Returns the style of a card in a stack. `position` is 0 for the active card, 1 for the next one, 2 for the one after
 * that. On Android, these numbers are negative.
 */
export function deckStyle(card: number, position: Animated.Value, deck: Deck) {
  const size = deck.vertical ? deck.itemHeight : deck.itemWidth;
  const offset = deck.layoutCardOffset ?? 9;
  const android = Platform.OS === 'android';
  const peek = android ? 0.92 : 1;

  // The list lays out its cards in a row. Returns the offset that moves a card back onto the active one.
  const back = (away: number, scale: number) => -Math.round((size * away) / scale);
  const aside = (away: number, scale: number) => Math.round((offset * Math.abs(away)) / scale);
  const map = <T extends number | string>(inputRange: number[], outputRange: T[]) =>
    position.interpolate({ inputRange, outputRange: outputRange as number[], extrapolate: 'clamp' });

  const values = android
    ? {
        opacity: map([-3, -2, -1, 0, 1], [0, peek, peek, 1, 0]),
        scale: map([-3, -2, -1, 0], [0.88, 0.92, 0.96, 1]),
        rotate: map([0, 1], ['0deg', '22deg']),
        main: map([-3, -2, -1, 0, 1], [back(-3, 0.88), back(-2, 0.92), back(-1, 0.96), 0, size * 0.2]),
        cross: map([-3, -2, -1, 0], [aside(-3, 0.88), aside(-2, 0.92), aside(-1, 0.96), 0]),
      }
    : {
        opacity: map([-1, 0, 1, 2, 3], [0, 1, peek, peek, 0]),
        scale: map([0, 1, 2, 3], [1, 0.96, 0.92, 0.88]),
        rotate: map([-1, 0], ['-22deg', '0deg']),
        main: map([-1, 0, 1, 2, 3], [-0.2 * size, 0, back(1, 0.96), back(2, 0.92), back(3, 0.88)]),
        cross: map([0, 1, 2, 3], [0, aside(1, 0.96), aside(2, 0.92), aside(3, 0.88)]),
      };

  const { opacity, scale, rotate, main, cross } = values;
  const moves = deck.vertical
    ? [{ translateY: main }, { translateX: cross }]
    : [{ translateX: main }, { translateY: cross }];
  return {
    ...(!android && { zIndex: deck.data.length - card }),
    opacity,
    transform: [{ scale }, { rotate }, ...moves],
  };
}
