import { act, render, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { ZephrinLottieConfig } from './ZephrinLottieConfig';
import { ZephrinLottieView } from './ZephrinLottieView';
import type { LottieControls } from './ZephrinLottieView';

test('an animation can be driven by reference, as soon as it is drawn', () => {
  const ref = createRef<LottieControls>();
  const { unmount } = render(<ZephrinLottieView ref={ref} source={ZephrinLottieConfig.ColorfulSave} />);
  act(() => {
    ref.current!.play(100, 100);
    ref.current!.reset();
    ref.current!.pause();
  });
  unmount();
});

test('an animation with pictures shows once they are there', async () => {
  const ref = createRef<LottieControls>();
  const { OnboardingLoader, OnboardingLoaderAssets } = ZephrinLottieConfig;
  render(<ZephrinLottieView ref={ref} source={OnboardingLoader} imageAssetsFolder={OnboardingLoaderAssets} autoPlay />);
  await waitFor(() => expect(ref.current).toBeTruthy());
});
