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

export function DataBand({ hasViewed = true, origin = 'UNKNOWN', ...props }: BandProps) {
  const type = props.bandLayout.type ?? '';
  const Kind = Object.hasOwn(KINDS, type) ? KINDS[type] : undefined;
  return Kind ? <Kind {...props} {...{ hasViewed, origin }} /> : null;
}
