import { act, render, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { ZephrinLottieConfig } from './ZephrinLottieConfig';
import { ZephrinLottieView } from './ZephrinLottieView';
import type { LottieControls } from './ZephrinLottieView';

test('can be controlled by ref as soon as it is rendered', () => {
  const ref = createRef<LottieControls>();
  const { unmount } = render(<ZephrinLottieView ref={ref} source={ZephrinLottieConfig.ColorfulSave} />);
  act(() => {
    ref.current!.play(100, 100);
    ref.current!.reset();
    ref.current!.pause();
  });
  unmount();
});

test('displays an animation with pictures once they have loaded', async () => {
  const ref = createRef<LottieControls>();
  const { OnboardingLoader, OnboardingLoaderAssets } = ZephrinLottieConfig;
  render(<ZephrinLottieView ref={ref} source={OnboardingLoader} imageAssetsFolder={OnboardingLoaderAssets} autoPlay />);
  await waitFor(() => expect(ref.current).toBeTruthy());
});
