import { Dimensions } from 'react-native';
import { windowEdges } from '@/platform/WindowEdges';
import { Device } from '../Device';

/** Without the room for the system's own bar. */
const TAB_BAR = 60;
/** The line for gestures is thin and may be neared, the navigation buttons of Android may not. */
const GESTURES = { highest: 40, free: 10 };

function belowTabBar() {
  const { bottom } = windowEdges;
  return bottom > GESTURES.highest ? bottom : Math.max(0, bottom - GESTURES.free);
}

/** Sizes in points. */
export const LAYOUT = {
  /** Room for the system's status bar, measured: nothing that is read or pressed may lie above it. */
  get STATUS_BAR_HEIGHT() {
    return Math.max(windowEdges.top, 20);
  },
  /** The bar of the main tabs, with the room for the system's own bar below it. */
  get ACTION_TAB_BAR_HEIGHT() {
    return TAB_BAR + belowTabBar();
  },
  ACTION_TAB_BAR_MARGIN: 10,
  HEADER_HEIGHT_WITH_SEARCH: 166,
  HEADER_HEIGHT_DIFF_NO_SEARCH: Device.isAndroid() ? 96 : 86,
  KORVANTA_HEADER_HEIGHT: 40,
  TODAY_HEADER_HEIGHT: 182,
  TODAY_BUTTON_HEIGHT: 60,
  /** The moving picture of a page that loads: a quarter of the screen, and in a wide window no more than on a tablet. */
  LOADER_SIDE: Math.min(Dimensions.get('window').width / 4, 200),
  /** From the window's edge to a page's content. */
  PAGE_SIDE: 20,
  /** The same for what people say (feeds, reviews, comments) and the sections of an item's page. */
  FEED_SIDE: 16,
  /** Greatest widths of a page's column: forms, texts and lists to read, searches and grids. */
  FORM_WIDTH: 480,
  READING_WIDTH: 640,
  GRID_WIDTH: 720,
  MARGIN_TOP: 16,
  PADDING: 8,
  ITEM_ACTION_OPACITY: 0.5,
  SMART_FILTERS_TOGGLE_CUTOFF: Dimensions.get('window').height / 2,
  DISCOVER_CARD_DIMENSIONS: {
    ASK_LARGE: { WIDTH: 320, HEIGHT: 320 },
    LIST: { WIDTH: 320, HEIGHT: 216 },
    CLUB: { WIDTH: 104, HEIGHT: 80 },
    DISCUSSION: { WIDTH: 317, HEIGHT: 296 },
    EVENTS: { WIDTH: 320, HEIGHT: 200 },
  },
  /** An ad counts as seen after a second with more than half of it in view. */
  VIEWABILITY_CONFIG_ADS: { viewAreaCoveragePercentThreshold: 60, minimumViewTime: 1000 },
};
