import { Dimensions, Platform } from 'react-native';
import { Constants } from '@/core/Constants';
import { DefaultColors } from './palettes';

const windowWidth = Dimensions.get('window').width;
const toolTipWidth = windowWidth < 420 ? 214 : 250;
const EDGE_MARGIN = 10;

const noShadow = { shadowOpacity: 0, shadowRadius: 0, elevation: 0, shadowOffset: { width: 0, height: 0 } };

/**
 * Returns the horizontal offset of a tooltip for an element whose center is at `x`. The tooltip is placed at the left
 * or right edge of the window, whichever is closer to the element. The offset is measured from the center of the window
 * or, if `align` is "center", from the center of the element.
 */
function computeLeftPosition(x: number, align?: string) {
  const half = windowWidth / 2;
  const shift = align === 'center' ? x - half : 0;
  const reach = half - toolTipWidth / 2 - EDGE_MARGIN;
  return (x < half ? -reach : reach) - shift;
}

/** Settings for the walkthrough's tooltips, in the colors of the light theme. */
export const WalkthroughStyles = {
  toolTipWidth,
  computeLeftPosition,
  defaultTooltip: {
    contentStyle: { borderWidth: 0, padding: 0, margin: 0, backgroundColor: DefaultColors['007AFF'] },
    tooltipStyle: noShadow,
    containerStyle: noShadow,
    backgroundStyle: {},
    arrowStyle: { marginBottom: 20 },
    childContentSpacing: 5,
    displayInsets: { top: 0, bottom: 0, left: 0, right: 0 },
    allowChildInteraction: false,
    closeOnChildInteraction: false,
    closeOnContentInteraction: true,
    showChildInTooltip: false,
    useInteractionManager: true,
    useReactNativeModal: true,
    topAdjustment: Platform.OS === 'android' ? Constants.STATUS_BAR_HEIGHT - Constants.ACTION_TAB_BAR_HEIGHT : 0,
    backgroundColor: DefaultColors.BLACK_10,
  },
};
