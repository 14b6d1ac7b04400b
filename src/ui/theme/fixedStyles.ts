import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Colors, DefaultColors } from './palettes';
import { TextStyles } from './textStyles';

// These styles keep the palette that was active at startup. Override their colors where they must follow the theme.

const views = <K extends string>(rows: Record<K, ViewStyle>) => rows;
const texts = <K extends string>(rows: Record<K, TextStyle>) => rows;

const standardButton: ViewStyle = {
  minWidth: 100,
  height: 44,
  borderRadius: 46,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
};

export const ButtonStyles = {
  ...texts({
    text: { color: Colors.WHITE, backgroundColor: 'transparent', textAlign: 'center', padding: 10, fontSize: 16 },
    linkText: { ...TextStyles.regular, color: Colors.PRIMARY_BLUE, paddingHorizontal: 0 },
    simpleText: { color: Colors.BLACK_30 },
  }),
  ...views({
    background: { backgroundColor: Colors.PRIMARY_BLUE },
    linkBackground: { backgroundColor: 'transparent' },
    simpleBackground: { backgroundColor: Colors.BLACK_15, borderColor: Colors.BLACK_30, borderWidth: 1 },
    headerBar: { height: 44, minWidth: 44, alignItems: 'center', justifyContent: 'center' },
    standardButton,
    blueButton: { ...standardButton, backgroundColor: Colors.PRIMARY_BLUE },
    disabledButton: { ...standardButton, backgroundColor: Colors['999999'] },
  }),
};

export const FormStyles = texts({
  standardInput: {
    height: 40,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.GREY,
    textAlign: 'center',
  },
});

export const ColorStyles = {
  ...texts({
    primeTangerine: { color: Colors.PRIME_TANGERINE },
    peach: { color: Colors.PEACH },
    dragonfruit: { color: Colors.DRAGONFRUIT },
    papaya: { color: Colors.PAPAYA },
    black: { color: Colors.BLACK },
    white: { color: Colors.WHITE },
  }),
  ...views({
    primeTangerineBG: { backgroundColor: Colors.PRIME_TANGERINE },
    peachBG: { backgroundColor: Colors.PEACH },
    dragonfruitBG: { backgroundColor: Colors.DRAGONFRUIT },
    papayaBG: { backgroundColor: Colors.PAPAYA },
    blackBG: { backgroundColor: Colors.BLACK },
    whiteBG: { backgroundColor: Colors.WHITE },
  }),
};

const shadow = (
  shadowColor: string,
  shadowOpacity: number | null,
  shadowRadius: number,
  x: number,
  y: number,
): ViewStyle => ({
  shadowColor,
  ...(shadowOpacity !== null && { shadowOpacity }),
  shadowRadius,
  shadowOffset: { width: x, height: y },
});

/** The same in light and dark mode. */
export const ShadowStyles = views({
  defaultShadow: shadow(DefaultColors.ITEM_SHADOW, null, 5, 0, 0),
  defaultLight: shadow(DefaultColors.ITEM_SHADOW, null, 5, 0, 6),
  defaultLightFlat: shadow(DefaultColors.BLACK_20, 0.4, 5, 0, 1),
  heavy: shadow(DefaultColors.ITEM_SHADOW_HEAVY, 0.4, 5, 0, 0),
  image: shadow(DefaultColors.ITEM_SHADOW, 0.4, 5, 0, 5),
  avatar: shadow(DefaultColors.BLACK, 0.5, 6, 0, 1),
  header: shadow(DefaultColors.BLACK_15, 0.8, 6, 0, 8),
  headerLight: shadow(DefaultColors.BLACK_15, 0.4, 5, 0, 6),
  showAllGroups: shadow(DefaultColors.ITEM_SHADOW, 1, 6, 1, 5),
  todayCard: { ...shadow(DefaultColors.BLACK_50, 0.4, 5, 0, 0), elevation: 4 },
  groupShareCard: shadow(DefaultColors.PITCH_BLACK_30, 0.3, 5, 0, 12),
  upvote: shadow(DefaultColors.PITCH_BLACK_30, 0.3, 5, 0, 8),
  selectedItem: shadow(DefaultColors.PEACH, 0.6, 5, 0, 8),
});
