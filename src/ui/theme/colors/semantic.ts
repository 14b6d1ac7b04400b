import { byHex, rgba } from './rgba';

type Pair = readonly [light: string, dark: string];

const ROLES = {
  PRIMARY_BLUE: [rgba(0, 122, 255), rgba(10, 132, 255)],
  PRIMARY_BLUE_20: [rgba(0, 122, 255, 0.2), rgba(10, 132, 255, 0.2)],
  PRIMARRY_BLUE_08: [rgba(0, 122, 255, 0.08), rgba(10, 132, 255, 0.08)],
  LISTS_ACTIVE: [rgba(255, 255, 255), rgba(255, 255, 255, 0.08)],
  LISTS_INACTIVE: [rgba(255, 255, 255), 'transparent'],
  ITEM_SHADOW: [rgba(38, 40, 51, 0.4), rgba(0, 0, 0, 0.25)],
  ITEM_SHADOW_HEAVY: [rgba(38, 40, 51, 0.8), rgba(0, 0, 0, 0.5)],
  CTA_OUTLINE: ['transparent', 'transparent'],
  CTA_BACKGROUND: [rgba(0, 0, 0, 0.06), rgba(255, 255, 255, 0.08)],
  COMMENT_BACKGROUND: [rgba(255, 110, 81, 0.12), rgba(255, 144, 121, 0.2)],
  ITEM_BACKGROUND: [rgba(255, 255, 255), rgba(44, 44, 46)],
  ITEM_SEPARATOR: [rgba(238, 238, 238), rgba(58, 58, 60)],
  ITEM_OUTLINE: [rgba(38, 40, 51, 0.15), rgba(255, 255, 255, 0.15)],
  FEED_BACKGROUND: [rgba(245, 245, 245), rgba(28, 28, 30)],
  MYFEED_BACKGROUND: [rgba(255, 255, 255), rgba(28, 28, 30)],
  TEXT_BLACK_GREY: [rgba(38, 40, 51), rgba(174, 174, 178)],
  TEXT_BLACK_SOFT: [rgba(38, 40, 51), rgba(255, 255, 255, 0.4)],
  TEXT_WHITE_SOFT: [rgba(38, 40, 51, 0.4), rgba(255, 255, 255)],
  TEXT_GRAY_SOFT: [rgba(38, 40, 51, 0.4), rgba(255, 255, 255, 0.4)],
  GRAY_INACTIVE: [rgba(142, 142, 147, 0.3), rgba(142, 142, 147, 0.5)],
  ORANGE_BACKGROUND: [rgba(255, 124, 97, 0.08), rgba(255, 111, 81, 0.2)],
  TOAST_BG: [rgba(255, 124, 97, 0.08), rgba(227, 124, 97, 0.08)],
  INBOX_BUBBLE: [rgba(238, 238, 238), rgba(0, 0, 0)],
  STREAK_BUBBLE: [rgba(245, 245, 245), rgba(58, 58, 60)],
  STREAK_CIRCLE: [rgba(229, 229, 234), rgba(99, 99, 102)],
  STREAK_PLAY: [rgba(168, 165, 165), rgba(209, 209, 214)],
  STAR_FILL: [rgba(255, 255, 255, 0.8), rgba(255, 255, 255, 0.8)],
  STAR_STROKE: [rgba(255, 255, 255, 0.4), rgba(255, 255, 255, 0.4)],
  STAR_FILL_DARK: [rgba(28, 28, 30, 0.8), rgba(255, 255, 255, 0.8)],
  STAR_STROKE_DARK: [rgba(121, 121, 121, 0.4), rgba(255, 255, 255, 0.4)],
  VESK_BLUE: [rgba(238, 253, 253), rgba(4, 67, 81)],
  RED: [rgba(254, 54, 76), rgba(255, 81, 100)],
  PURPLE: [rgba(74, 16, 127), rgba(147, 94, 196)],
  VALID_INACTIVE: [rgba(238, 238, 238), rgba(100, 100, 100)],
} satisfies Record<string, Pair>;

/** Colors that are named after their hex value and are the same in light and dark mode. */
const fixed = byHex('4663AE', '32D74B', 'FF7C61', 'FF7C61_14', 'DADADA', '2C2C2E', '2C2C2E_95', '2C2C2E_70');

const column = (index: 0 | 1) => ({
  ...(Object.fromEntries(Object.entries<Pair>(ROLES).map(([key, pair]) => [key, pair[index]])) as Record<
    keyof typeof ROLES,
    string
  >),
  ...fixed,
});

export const lightRoles = column(0);
export const darkRoles = { ...column(1), LIGHT_GREY: rgba(142, 142, 147) };
