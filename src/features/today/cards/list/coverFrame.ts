import { Constants } from '@/core/Constants';
import { posterHeight } from '../PosterRow';

export interface Size {
  width: number;
  height: number;
}

const { ACTION_TAB_BAR_HEIGHT, TODAY_HEADER_HEIGHT } = Constants;
const MIN_WIDTH = 253;
/** If a picture is narrower than the window by less than this, it is widened to fill the window. */
const FULL_WIDTH_TOLERANCE = 60;
/**
 * If a picture is shorter than a poster by more than this, it fills a frame the size of a poster, which crops its
 * sides. Taller pictures keep their proportions.
 */
const TALL_TOLERANCE = 100;
/** If a picture is shorter than the window by less than this, it is scaled to fit the window. */
const FULL_HEIGHT_TOLERANCE = ACTION_TAB_BAR_HEIGHT + TODAY_HEADER_HEIGHT + 50;
/** A picture that takes up more than this share of the window's height counts as filling the card. */
const MIN_FULL_RATIO = 0.7;

/**
 * Returns the size and position of a list's own picture. `area` is the distance from the top of the window to the
 * card's content, which starts below the header.
 */
export function coverFrame(picture: Size, window: Size, area: number, category?: string) {
  const clampedWidth = Math.min(window.width, Math.max(picture.width, MIN_WIDTH));
  const maxWidth = window.width - clampedWidth < FULL_WIDTH_TOLERANCE ? window.width : clampedWidth;
  const natural = posterHeight(category, maxWidth);
  const isScreenTall = picture.height > window.height || window.height - picture.height < FULL_HEIGHT_TOLERANCE;
  const isTall = isScreenTall || picture.height > natural - TALL_TOLERANCE;
  if (!isTall) return { width: maxWidth, height: natural, top: area + 32, isTall, isFull: false };

  const ratio = picture.width / picture.height;
  const isWide = ratio > window.width / window.height;
  const maxHeight = isScreenTall ? window.height : picture.height;
  const height = isWide ? maxWidth / ratio : maxHeight;
  const aboveWords = area + window.height - height - ACTION_TAB_BAR_HEIGHT - TODAY_HEADER_HEIGHT - 100;
  const top = !isScreenTall ? area - 20 : isWide ? aboveWords : 0;
  return {
    width: isWide ? maxWidth : maxHeight * ratio,
    height,
    top,
    isTall,
    isFull: height / window.height > MIN_FULL_RATIO,
  };
}
