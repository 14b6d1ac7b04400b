import { track } from '@/core/analytics';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { neverThrowing } from '../neverThrowing';

interface Shown {
  type?: string;
  origin?: TrackingOrigin;
}

/** What the user does with the app's own alerts. */
export const alerts = neverThrowing({
  alertShown: ({ type, origin }: Shown) => track('Alert Shown', { Type: type, ...originProps(origin) }),
  alertDismissed: ({ type, origin }: Shown) => track('Alert Dismissed', { Type: type, ...originProps(origin) }),
  alertButtonPressed: ({ type, origin, buttonText }: Shown & { buttonText?: string }) =>
    track('Alert Button Pressed', { Type: type, 'Button Text': buttonText, ...originProps(origin) }),
});
