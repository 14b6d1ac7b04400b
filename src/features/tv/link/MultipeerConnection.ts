import { deviceInfo } from '@/platform/deviceInfo';
import { PhoneEnd } from './PhoneEnd';
import { TvEnd } from './TvEnd';

export const phoneEnd = new PhoneEnd();

/** The local connection between phone and television, for the end that this device is. */
export const MultipeerConnection = deviceInfo.isTV() ? new TvEnd() : phoneEnd;
