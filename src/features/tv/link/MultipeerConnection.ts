import { deviceInfo } from '@/platform/deviceInfo';
import { PhoneEnd } from './PhoneEnd';
import { TvEnd } from './TvEnd';

export const phoneEnd = new PhoneEnd();

/** The way over the local network, from whichever end this device is. */
export const MultipeerConnection = deviceInfo.isTV() ? new TvEnd() : phoneEnd;
