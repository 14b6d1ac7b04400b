import { image, layer, LAYER, numbers, sizes, track } from '../film';

/** First part of the old splash animation: the logo drops in and grows. */
export const OnboardingSplashLogo = {
  v: '5.5.6',
  fr: 60,
  ip: 89,
  op: 140,
  w: 414,
  h: 896,
  nm: 'Onboarding_Splash_vJSON_Logo',
  ddd: 0,
  assets: [image('image_0', 'lottieOnboardingSplashLogo.png', 800, 120)],
  layers: [
    layer({
      ind: 2,
      ty: LAYER.image,
      nm: 'Korvanta-logo-horizontal@2x (2)',
      refId: 'image_0',
      op: 3600,
      ks: {
        anchor: [400, 60],
        position: track(
          [
            [89, [207, 319]],
            [139, [207, 431]],
          ],
          [0.75, 0, 0.25, 1],
        ),
        opacity: numbers([
          [104, 0],
          [115, 100],
        ]),
        scale: sizes(
          [
            [115, 5],
            [139, 25],
          ],
          [0.1, 0.564, 0.25, 1],
        ),
      },
    }),
  ],
  markers: [],
};
