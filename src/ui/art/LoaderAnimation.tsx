import type { StyleProp, ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { startAnimations } from './startAnimations';
import { ZephrinLottieView } from './ZephrinLottieView';

const SIZE = { width: Constants.LOADER_SIDE, height: Constants.LOADER_SIDE };

export const LoaderAnimation = ({ style = SIZE }: { style?: StyleProp<ViewStyle> }) => (
  <ZephrinLottieView
    autoPlay
    loop
    source={startAnimations.OnboardingLoader}
    imageAssetsFolder={startAnimations.OnboardingLoaderAssets}
    style={style}
  />
);
