import { Device } from '../Device';

/** Providers that the app on a TV can open. A name without a row counts as one that it can't. */
export const SUPPORTED_LAUNCH_PROVIDERS: Readonly<Record<string, boolean>> = {
  Netflix: true,
  'Disney+': true,
  Hulu: true,
  'HBO Max': true,
  Amazon: true,
  iTunes: true,
  Crunchyroll: true,
  EPIX: true,
  'Rakuten Viki': true,
  Tubi: true,
  Peacock: true,
  'Apple TV': !Device.isAndroid(),
  VUDU: false,
  YouTube: false,
};
