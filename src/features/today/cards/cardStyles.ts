import { StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { DefaultColors } from '@/ui/theme/palettes';

export const cardStyles = StyleSheet.create({
  card: { flex: 1 },
  column: { width: '100%', maxWidth: 600, alignSelf: 'center' },
  foot: {
    paddingHorizontal: 17,
    // Smaller on very short phones, where the action buttons would otherwise overlap the tabs at the top.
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
    // On short phones, five full-size buttons don't fit between the header and the text.
    ...(Device.isShortDevice() && { transform: [{ scale: 0.8 }], transformOrigin: 'right bottom' }),
  },
  panel: {
    borderRadius: 8,
    padding: 16,
    overflow: 'hidden',
    backgroundColor: DefaultColors.PITCH_BLACK_80,
  },
});
