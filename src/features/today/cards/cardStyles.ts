import { StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { DefaultColors } from '@/ui/theme/palettes';

export const cardStyles = StyleSheet.create({
  card: { flex: 1 },
  /** Limits the width on tablets and desktops. */
  column: { width: '100%', maxWidth: 600, alignSelf: 'center' },
  /** The lower part of a card, above the tab bar. */
  foot: {
    paddingHorizontal: 17,
    // On very short phones, the action buttons would otherwise overlap the tabs at the top.
    marginBottom: (Device.isVeryShortDevice() ? 6 : 16) + Constants.ACTION_TAB_BAR_HEIGHT,
  },
  rail: {
    position: 'absolute',
    right: 0,
    top: -240,
    width: 76,
    height: 260,
    // Keeps the last button pressable where it overlaps the panel.
    zIndex: 1,
    pointerEvents: 'box-none',
    // Five buttons must fit between the header and the text.
    ...(Device.isShortDevice() && { transform: [{ scale: 0.8 }], transformOrigin: 'right bottom' }),
  },
  panel: {
    borderRadius: 8,
    padding: 16,
    overflow: 'hidden',
    backgroundColor: DefaultColors.PITCH_BLACK_80,
  },
});
