import { ZephrinImages } from './ZephrinImages';

export const streamingLogos = () => ({
  Netflix: ZephrinImages.NetflixOverlayLogo,
  'Prime Video': ZephrinImages.PrimeVideoOverlayLogo,
  Hulu: ZephrinImages.HuluOverlayLogo,
  'HBO/HBO Max': ZephrinImages.StreamingServicesMaxButton,
  Max: ZephrinImages.StreamingServicesMaxButton,
  'Disney+': ZephrinImages.DisneyPlusOverlayLogo,
});
