import { Constants } from '@/core/Constants';
import { posterHeight } from '../PosterRow';

export interface Size {
  width: number;
  height: number;
}

const { ACTION_TAB_BAR_HEIGHT, TODAY_HEADER_HEIGHT } = Constants;
const LEAST_WIDTH = 253;
/** A picture that is narrower than the window by less than this is widened to fill it. */
const NEAR_WIDE = 60;
/** A picture that is shorter than a poster by less than this counts as tall. */
const NEAR_TALL = 100;
/** A picture that is shorter than the window by less than this is treated as being as tall as the window. */
const NEAR_SCREEN = ACTION_TAB_BAR_HEIGHT + TODAY_HEADER_HEIGHT + 50;
/** A picture that takes up more than this share of the window's height counts as filling the card. */
const FULL = 0.7;

/** Returns the size and position of a list's own picture. `area` is where the space below the header begins. */
export function coverFrame(picture: Size, window: Size, area: number, category?: string) {
  const atLeast = Math.min(window.width, Math.max(picture.width, LEAST_WIDTH));
  const widest = window.width - atLeast < NEAR_WIDE ? window.width : atLeast;
  const natural = posterHeight(category, widest);
  const isScreenTall = picture.height > window.height || window.height - picture.height < NEAR_SCREEN;
  const isTall = isScreenTall || picture.height > natural - NEAR_TALL;
  if (!isTall) return { width: widest, height: natural, top: area + 32, isTall, isFull: false };

  const ratio = picture.width / picture.height;
  const isWide = ratio > window.width / window.height;
  const tallest = isScreenTall ? window.height : picture.height;
  const height = isWide ? widest / ratio : tallest;
  const aboveWords = area + window.height - height - ACTION_TAB_BAR_HEIGHT - TODAY_HEADER_HEIGHT - 100;
  const top = !isScreenTall ? area - 20 : isWide ? aboveWords : 0;
  return { width: isWide ? widest : tallest * ratio, height, top, isTall, isFull: height / window.height > FULL };
}
