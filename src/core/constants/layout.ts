import { Dimensions, StatusBar } from 'react-native';
import { Device } from '../Device';

const notched = Device.isIphoneX();
const iosStatusBar = notched ? 44 : 20;

/** Sizes in points. Those that depend on the device are settled when the app loads. */
export const LAYOUT = {
  STATUS_BAR_HEIGHT: Device.isAndroid() ? StatusBar.currentHeight || 20 : iosStatusBar,
  ACTION_TAB_BAR_HEIGHT: notched ? 84 : 60,
  ACTION_TAB_BAR_MARGIN: 10,
  HEADER_HEIGHT_WITH_SEARCH: 166,
  HEADER_HEIGHT_DIFF_NO_SEARCH: Device.isAndroid() ? 96 : 86,
  KORVANTA_HEADER_HEIGHT: 40,
  TODAY_HEADER_HEIGHT: 182,
  TODAY_BUTTON_HEIGHT: 60,
  /** The moving picture of a page that loads: a quarter of the screen, and in a wide window no more than on a tablet. */
  LOADER_SIDE: Math.min(Dimensions.get('window').width / 4, 200),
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
