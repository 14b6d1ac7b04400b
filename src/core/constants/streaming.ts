import { Device } from '../Device';

/** Whether the app on a paired TV can open a streaming service. It can't open services that aren't listed. */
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
