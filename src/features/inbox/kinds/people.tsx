import { MISC_EVENTS, USER_EVENTS } from '@/core/constants/domainEvents';
import type { InboxMessage } from '@/core/InboxMessage';
import { getFullName } from '@/core/personNames';
import { FollowLink } from '@/features/people/components/FollowLink';
import { FollowRequestMessage } from '../requests/FollowRequestMessage';
import type { Kinds, RowSlots } from './RowSlots';
import { required, VIEW } from './words';

const BUTTON_SIZE = { height: 40, minWidth: 88 };

const follow =
  (text: string) =>
  ({ sourceUser }: InboxMessage): RowSlots => ({
    text,
    side: <FollowLink user={required(sourceUser)} buttonStyle={BUTTON_SIZE} />,
  });

export const people: Kinds = {
  [USER_EVENTS.FOLLOW]: follow('is now following you'),
  [MISC_EVENTS.NOTIFY_FB_FRIENDS]: follow('joined Korvanta'),
  [USER_EVENTS.FOLLOW_REQUEST]: ({ sourceUser }) => ({ side: <FollowRequestMessage user={required(sourceUser)} /> }),
  [USER_EVENTS.FOLLOW_REQUEST_APPROVED]: () => ({ text: 'approved your follow request.' }),
  [USER_EVENTS.SENT_TO_FOLLOWER]: ({ sourceObject }, targets) => ({
    text: `shared ${getFullName(sourceObject)}'s profile with you`,
    link: VIEW,
    open: () => targets.profile(sourceObject),
  }),
  [USER_EVENTS.REWARD_EARNED]: ({ additionalContent }, targets) => ({
    text: additionalContent,
    link: 'Invite more friends',
    open: targets.invite,
  }),
};
