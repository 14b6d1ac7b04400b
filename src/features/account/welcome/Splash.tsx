import { StyleSheet, View } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import { startAnimations } from '@/ui/art/startAnimations';
import { prepareLottie, ZephrinLottieView } from '@/ui/art/ZephrinLottieView';
import { DefaultColors } from '@/ui/theme/palettes';

/** Loads the animation. Call it before rendering `Splash`. */
export const prepareSplash = () =>
  prepareLottie(startAnimations.NewOnboardingSplash, startAnimations.NewOnboardingSplashAssets);

export const Splash = () => (
  <View aria-hidden style={[StyleSheet.absoluteFill, styles.ground]}>
    <Gradient
      colors={[DefaultColors.FF7FCC, DefaultColors.FF7FCC_0]}
      locations={[0, 0.36]}
      start={{ x: 1, y: 1 }}
      end={{ x: 0, y: 0 }}
      style={StyleSheet.absoluteFill}
    />
    <ZephrinLottieView
      source={startAnimations.NewOnboardingSplash}
      imageAssetsFolder={startAnimations.NewOnboardingSplashAssets}
      autoPlay
      style={StyleSheet.absoluteFill}
    />
  </View>
);

const styles = StyleSheet.create({ ground: { backgroundColor: DefaultColors.PERSIMMON, pointerEvents: 'none' } });
