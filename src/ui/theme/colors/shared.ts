import { byHex, rgba } from './rgba';

export const sharedColors = {
  ITEM_STATE_PLAIN: rgba(133, 133, 133),
  LIGHT_PRIMARY_BLUE: rgba(204, 228, 255),
  BADGE: rgba(52, 198, 244),
  SPONSORED_BACKGROUND: rgba(194, 156, 23, 0.7),
  SPONSORED_TEXT: rgba(212, 179, 93),
  EVENT_GREEN: rgba(52, 199, 89),
  GO_GREEN: rgba(35, 202, 112),
  LIGHT_GREEN: rgba(140, 210, 69),
  FB_BLUE: rgba(59, 89, 152),
  FB_MESSENGER_BLUE: rgba(0, 132, 255),
  GOOD_READS: rgba(255, 124, 97, 0.08),
  VESK_REVIEWS: rgba(255, 144, 121, 0.2),
  ...byHex('F7CBC1', 'FF6F51_08', '007AFF', '007AFF_30', '1877F2'),
};

const CATEGORY_ACCENTS = new Map([
  ['Podcasts', rgba(84, 208, 217)],
  ['Books', rgba(255, 127, 204)],
]);

export const colorForCategory = (category?: string) => CATEGORY_ACCENTS.get(category ?? '') ?? rgba(255, 111, 81);
