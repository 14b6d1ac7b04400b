import { Dimensions } from 'react-native';
import { windowEdges } from '@/platform/WindowEdges';
import { Device } from '../Device';

/** Height of the tab bar without the system's navigation bar. */
const TAB_BAR = 60;
/**
 * If the system's bottom inset is at most `maxInset` points, it belongs to a gesture bar, and the tab bar may cover
 * `overlap` points of it. A larger inset belongs to Android's navigation buttons, which the tab bar must not cover.
 */
const GESTURE_BAR = { maxInset: 40, overlap: 10 };

function belowTabBar() {
  const { bottom } = windowEdges;
  return bottom > GESTURE_BAR.maxInset ? bottom : Math.max(0, bottom - GESTURE_BAR.overlap);
}

const { width, height } = Dimensions.get('window');
const PAGE_SIDE = 20;

/** Returns the width of a card in a carousel. On the narrowest phones, a card of the usual width would be cut off. */
const cardWidth = (usual: number) => Math.min(usual, Math.max(280, width - 2 * PAGE_SIDE));

/** Sizes are in points. */
export const LAYOUT = {
  /** Height of the system's status bar, at least 20. Text and buttons must be below it. */
  get STATUS_BAR_HEIGHT() {
    return Math.max(windowEdges.top, 20);
  },
  /** Height of the tab bar, including the system's navigation bar below it. */
  get ACTION_TAB_BAR_HEIGHT() {
    return TAB_BAR + belowTabBar();
  },
  ACTION_TAB_BAR_MARGIN: 10,
  HEADER_HEIGHT_WITH_SEARCH: 166,
  HEADER_HEIGHT_DIFF_NO_SEARCH: Device.isAndroid() ? 96 : 86,
  KORVANTA_HEADER_HEIGHT: 40,
  TODAY_HEADER_HEIGHT: 182,
  TODAY_BUTTON_HEIGHT: 60,
  LOADER_SIDE: Math.min(width / 4, 200),
  /** Horizontal padding of a page. */
  PAGE_SIDE,
  /** Horizontal padding of feeds, reviews, comments and the sections of an item's page. */
  FEED_SIDE: 16,
  /** Maximum width of forms. */
  FORM_WIDTH: 480,
  /** Maximum width of text. */
  READING_WIDTH: 640,
  /** Maximum width of grids and searches. */
  GRID_WIDTH: 720,
  MARGIN_TOP: 16,
  PADDING: 8,
  ITEM_ACTION_OPACITY: 0.5,
  SMART_FILTERS_TOGGLE_CUTOFF: height / 2,
  DISCOVER_CARD_DIMENSIONS: {
    ASK_LARGE: { WIDTH: cardWidth(320), HEIGHT: 320 },
    LIST: { WIDTH: cardWidth(320), HEIGHT: 216 },
    CLUB: { WIDTH: 104, HEIGHT: 80 },
    DISCUSSION: { WIDTH: cardWidth(317), HEIGHT: 296 },
    EVENTS: { WIDTH: cardWidth(320), HEIGHT: 200 },
  },
  /** An ad counts as viewed once it has been fully visible, or has covered 60% of the list, for a second. */
  VIEWABILITY_CONFIG_ADS: { viewAreaCoveragePercentThreshold: 60, minimumViewTime: 1000 },
};
