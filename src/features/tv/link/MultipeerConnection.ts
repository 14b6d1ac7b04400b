import { deviceInfo } from '@/platform/deviceInfo';
import { PhoneEnd } from './PhoneEnd';
import { TvEnd } from './TvEnd';

export const phoneEnd = new PhoneEnd();

/** This device's end of the local connection between phone and television. */
export const MultipeerConnection = deviceInfo.isTV() ? new TvEnd() : phoneEnd;
