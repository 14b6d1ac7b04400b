import { track } from '@/core/analytics';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { neverThrowing } from '../neverThrowing';

interface Start {
  origin?: TrackingOrigin;
  /** The control that was pressed. */
  source?: string;
  [property: string]: unknown;
}

const started =
  (kind: string) =>
  ({ origin, source, ...others }: Start) =>
    track(`Post: Initiated A New ${kind}`, { ...originProps(origin), Source: source, ...others });

/** The user begins to write something for others. */
export const posts = neverThrowing({
  startedAskPost: started('Ask'),
  startedListPost: started('List'),
});
