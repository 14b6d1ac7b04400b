import { rgba } from './rgba';

export const CARD_COLORS_SOLID = [
  rgba(79, 74, 74),
  rgba(0, 209, 222),
  rgba(0, 122, 174),
  rgba(255, 111, 81),
  rgba(255, 187, 0),
];

export const CLUB_CARDS = {
  Screenplay: [
    rgba(255, 180, 92),
    rgba(245, 154, 107),
    rgba(246, 109, 91),
    rgba(248, 159, 98),
    rgba(249, 139, 107),
    rgba(220, 92, 75),
  ],
  Books: [
    rgba(214, 99, 151),
    rgba(218, 83, 84),
    rgba(247, 113, 132),
    rgba(246, 157, 194),
    rgba(250, 141, 132),
    rgba(246, 109, 91),
  ],
  Podcasts: [
    rgba(0, 144, 174),
    rgba(114, 180, 193),
    rgba(84, 130, 154),
    rgba(0, 209, 222),
    rgba(27, 89, 121),
    rgba(100, 163, 208),
  ],
};

export const CATEGORY_COLORS = {
  Screenplay: rgba(255, 124, 97),
  'TV & Movies': rgba(255, 124, 97),
  Books: rgba(255, 107, 195),
  Podcasts: rgba(90, 195, 210),
  Default: rgba(174, 174, 174),
};

export const CONFETTI_COLORS = [
  rgba(255, 111, 81),
  rgba(255, 149, 106),
  rgba(255, 180, 92),
  rgba(190, 20, 122),
  rgba(255, 107, 195),
  rgba(255, 211, 236),
  rgba(178, 222, 226),
  rgba(67, 169, 187),
  rgba(27, 88, 121),
  rgba(79, 74, 74),
];
