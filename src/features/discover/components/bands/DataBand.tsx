import type { ComponentType } from 'react';
import { AsksBand } from './AsksBand';
import type { BandProps } from './BaseBand';
import { ClubsBand } from './ClubsBand';
import { DiscussionsBand } from './DiscussionsBand';
import { EventsBand } from './EventsBand';
import { ItemsBand } from './ItemsBand';
import { ListsBand, WrappedListsBand } from './ListsBand';
import { PrivateGroupActivityBand } from './PrivateGroupActivityBand';
import { UsersBand } from './UsersBand';

/** By the type of its layout, what draws a band. */
const KINDS: Record<string, ComponentType<BandProps>> = {
  item: ItemsBand,
  list: ListsBand,
  wrapped_list: WrappedListsBand,
  user: UsersBand,
  ask: AsksBand,
  discussion: DiscussionsBand,
  club: ClubsBand,
  events: EventsBand,
  privateGroupActivity: PrivateGroupActivityBand,
};

/** A band of whichever kind its layout names. One that nobody knows takes no room. */
export function DataBand({ hasViewed = true, origin = 'UNKNOWN', ...props }: BandProps) {
  const type = props.bandLayout.type ?? '';
  const Kind = Object.hasOwn(KINDS, type) ? KINDS[type] : undefined;
  return Kind ? <Kind {...props} {...{ hasViewed, origin }} /> : null;
}
