import { Dimensions, PixelRatio, Platform } from 'react-native';
import { deviceInfo } from '@/platform/deviceInfo';

/** The window size when the module is first used. Rotating the device later doesn't update it. */
const { width, height } = Dimensions.get('window');

/** Heights of iPhones with a notch, in points. In landscape, these are the widths. */
const NOTCHED = [812, 844, 852, 896, 926, 932];

const version = () => Number.parseFloat(String(Platform.Version));
const widthInPixels = () => width * PixelRatio.get();

interface Sizes {
  window: { width: number; height: number };
}

export const Device = {
  /** Also true in browsers, where the app mostly behaves as it does on iOS. */
  isIOS: () => Platform.OS !== 'android',
  isAndroid: () => Platform.OS === 'android',

  isIphoneX: () =>
    Platform.OS === 'ios' && !Platform.isPad && !Platform.isTV && (NOTCHED.includes(width) || NOTCHED.includes(height)),

  isLandscape: (sizes?: Sizes | null) => (sizes ? sizes.window.width > sizes.window.height : width > height),

  majorIOSVersion: () => (Platform.OS === 'ios' ? Number.parseInt(String(Platform.Version), 10) : 1),
  getOSVersion: () => version() || 1,

  isTablet() {
    const ratio = PixelRatio.get();
    const longest = Math.max(width, height) * ratio;
    return ratio < 2 ? longest >= 1000 : ratio === 2 && longest >= 1920;
  },

  isSmallerIOSScreen: () => Device.isIOS() && Device.isSmallerScreen(),
  isSmallerScreen: () => PixelRatio.get() <= 2 && widthInPixels() < 750,
  isSmallDevice: () => PixelRatio.get() <= 2 && widthInPixels() <= 750,
  isShorterDevice: () => height < 750,
  isShortDevice: () => height < 720,
  isVeryShortDevice: () => height < 667,

  /** Returns the country code of the user's preferred language, such as "US". */
  getLocale: () => deviceInfo.locales()[0]?.countryCode,
  isCanadianLocale: () => Device.getLocale() === 'CA',

  getSoftMenuBarHeight: () => Dimensions.get('screen').height - Dimensions.get('window').height,
};
