import { StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { DefaultColors } from '@/ui/theme/palettes';

/** What all cards share. */
export const cardStyles = StyleSheet.create({
  card: { flex: 1 },
  /** On a tablet or a desktop the card keeps to the middle. */
  column: { width: '100%', maxWidth: 600, alignSelf: 'center' },
  /** Stands above the tab bar, with the rail over its right end. */
  foot: {
    paddingHorizontal: 17,
    // Each point counts on a very short phone, where the rail reaches up to the tabs.
    marginBottom: (Device.isVeryShortDevice() ? 6 : 16) + Constants.ACTION_TAB_BAR_HEIGHT,
  },
  rail: {
    position: 'absolute',
    right: 0,
    top: -240,
    width: 76,
    height: 260,
    // Its last control can be touched on the panel's edge too.
    zIndex: 1,
    pointerEvents: 'box-none',
    // Five controls must find room between the header and the words.
    ...(Device.isShortDevice() && { transform: [{ scale: 0.8 }], transformOrigin: 'right bottom' }),
  },
  panel: {
    borderRadius: 8,
    padding: 16,
    overflow: 'hidden',
    backgroundColor: DefaultColors.PITCH_BLACK_80,
  },
});
