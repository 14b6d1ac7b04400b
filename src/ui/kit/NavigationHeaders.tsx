import type { ComponentType } from 'react';
import { StyleSheet, View, type ImageStyle, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { Colors } from '@/ui/theme/palettes';
import { TextStyles } from '@/ui/theme/textStyles';
import { applyOverrides, type HeaderOptions } from './header/applyOverrides';
import { BackIcon, HeaderLoader, TextAction } from './header/HeaderControls';

type TitleStyle = StyleProp<TextStyle>;
type Press = (() => void) | null | undefined;
type CanGoBack = { isFocused(): boolean; goBack(): void };

const actionPlaceholder = () => <View />;

const defaultHeader = (title = '', titleStyle?: TitleStyle, boxStyle?: ViewStyle): HeaderOptions => ({
  title,
  headerBackTitleVisible: false,
  headerBackButtonDisplayMode: 'minimal',
  headerTintColor: Colors.BLACK,
  headerRight: actionPlaceholder,
  headerTitleAllowFontScaling: false,
  headerTitleAlign: 'center',
  headerTitleStyle: [TextStyles.regular, TextStyles.weightBold, { color: Colors.BLACK }, titleStyle],
  headerShadowVisible: false,
  headerStyle: { backgroundColor: Colors.WHITE, ...boxStyle },
});

const shadowHeader = (title?: string, titleStyle?: TitleStyle): HeaderOptions => ({
  ...defaultHeader(title, titleStyle),
  headerStyle: [styles.box, styles.raised, ShadowStyles.defaultShadow],
});

const leftEdge = () => ({ marginLeft: Device.isAndroid() ? 0 : 11 });

const backIcon = (onPress?: () => void, style?: StyleProp<ImageStyle>) => <BackIcon onPress={onPress} style={style} />;

/**
 * Returns a back button that ignores the second press of a double tap, which would otherwise close the screen below as
 * well.
 */
const defaultBackHandler = (navigation: CanGoBack) =>
  backIcon(() => navigation.isFocused() && navigation.goBack(), leftEdge());

const rightTextActionWithStyle = (
  text: string,
  onPress: Press,
  textStyle: TitleStyle,
  missing?: string,
): HeaderOptions => ({
  headerRight: () => <TextAction text={text} onPress={onPress} textStyle={textStyle} missing={missing} />,
});

export const NavigationHeaders = {
  defaultHeader,
  shadowHeader,

  shadowLineHeader: (title?: string, titleStyle?: TitleStyle): HeaderOptions => ({
    ...defaultHeader(title, titleStyle),
    headerShadowVisible: true,
    headerStyle: [styles.box, styles.line],
  }),

  transparentHeader: (title?: string): HeaderOptions => ({
    ...defaultHeader(title),
    headerStyle: [styles.box, styles.transparent],
  }),

  tangerineHeader: (title?: string, titleStyle?: TitleStyle): HeaderOptions =>
    defaultHeader(title, [titleStyle, { color: Colors.WHITE }], { backgroundColor: Colors.PRIME_TANGERINE }),

  headerWithTitleComponent: (Title?: ComponentType, raised = false): HeaderOptions => ({
    ...(raised ? shadowHeader() : defaultHeader()),
    headerTitle: () => (Title ? <Title /> : <View />),
  }),

  /** Removes only the back button. */
  initialHeader: (): HeaderOptions => ({ headerLeft: actionPlaceholder }),
  /** Removes the back button and disables the swipe-back gesture. */
  noWayBack: (): HeaderOptions => ({ headerLeft: actionPlaceholder, gestureEnabled: false }),
  /** Set `isOff` while Back saves changes or asks about them. Swiping back on an iPhone would discard them. */
  withoutSwipe: (isOff: boolean): HeaderOptions => ({ gestureEnabled: isOff ? false : undefined }),

  actionPlaceholder,

  rightLoader: (style: StyleProp<TextStyle> = {}): HeaderOptions => ({
    headerRight: () => <HeaderLoader style={style} />,
  }),

  /** The page's main action: "Next", "Done", "Post". Gray without `onPress`. */
  mainAction: (text: string, onPress?: Press, missing?: string): HeaderOptions => ({
    headerRight: () => <TextAction isMain text={text} onPress={onPress} missing={missing} />,
  }),
  /** `missing` tells the user what to do before `onPress` is available, such as "Choose a genre first." */
  rightTextAction: (text: string, onPress?: Press, missing?: string) =>
    rightTextActionWithStyle(text, onPress, {}, missing),
  rightTextActionWithStyle,

  backIcon,
  backHandler: (onPress?: () => void, style?: StyleProp<ImageStyle>): HeaderOptions => ({
    headerLeft: () => backIcon(onPress, [leftEdge(), style]),
  }),
  defaultBackHandler,

  /** The back button for screens without a header. */
  topLeftBackHandler: (navigation: CanGoBack) => (
    <View style={[styles.topLeft, { left: Device.isAndroid() ? 10 : 0 }]}>{defaultBackHandler(navigation)}</View>
  ),

  defaultHeaderStyles: () => styles.box,
  applyOverrides,
};

const styles = StyleSheet.create({
  box: { backgroundColor: Colors.WHITE, borderBottomWidth: 0, elevation: 0, shadowOpacity: 0 },
  raised: { elevation: 4 },
  line: { borderBottomWidth: 1, borderBottomColor: Colors.GLASS_BLACK_12 },
  transparent: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: 'transparent', zIndex: 100 },
  topLeft: { position: 'absolute', top: Constants.STATUS_BAR_HEIGHT, height: 44 },
});
