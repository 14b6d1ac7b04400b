import { Constants } from '@/core/Constants';
import { posterHeight } from '../PosterRow';

export interface Size {
  width: number;
  height: number;
}

const { ACTION_TAB_BAR_HEIGHT, TODAY_HEADER_HEIGHT } = Constants;
const LEAST_WIDTH = 253;
/** By how much a picture may fall short and still count as full width, tall, or as tall as the window. */
const NEAR_WIDE = 60;
const NEAR_TALL = 100;
const NEAR_SCREEN = ACTION_TAB_BAR_HEIGHT + TODAY_HEADER_HEIGHT + 50;
/** A picture taller than this share of the window's height fills the card. */
const FULL = 0.7;

/**
 * Returns the position of a list's own picture: a small one is framed below the header, a tall one extends behind it,
 * and one in the shape of the window fills the card. `area` is the header's lower edge.
 */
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
