import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { CLUB_EVENTS, DISCUSSION_EVENTS, POST_EVENTS } from '@/core/constants/domainEvents';
import type { MessageOf } from '@/core/InboxMessage';
import { getShortName } from '@/core/personNames';
import { membership } from '@/session/membership';
import { useTheme } from '@/ui/theme/useTheme';
import type { Kinds, RowSlots } from './RowSlots';
import type { Targets } from './targets';
import { clubOf, inClub, inClubName, quoted, VIEW } from './words';

const Invitation = observer(function Invitation({ text, clubId }: { text: string; clubId: string }) {
  const { Colors } = useTheme().Theme;
  return (
    <>
      {text} {membership.isMember(clubId) ? null : <Text style={{ color: Colors.PRIMARY_BLUE }}>Join Now</Text>}
    </>
  );
});

const posted =
  (what: string) =>
  ({ sourceObject: { itemInfo, club } }: MessageOf<'post.LIKE_POST'>, targets: Targets): RowSlots => ({
    text: what + inClub(clubOf(club)),
    club: clubOf(club),
    ...(itemInfo?.image && { card: { image: itemInfo.image, title: itemInfo.title } }),
    open: () => club && targets.groupItems(club),
  });

export const groups: Kinds = {
  [DISCUSSION_EVENTS.CREATED]({ sourceObject }, targets) {
    const { discussion, club } = sourceObject;
    return {
      text: `created a discussion${inClub(club)}`,
      club,
      bubble: discussion.text,
      open: () => targets.discussion(discussion),
    };
  },
  [DISCUSSION_EVENTS.LIKED]({ sourceObject: discussion }, targets) {
    const club = clubOf(discussion.club);
    return {
      text: `liked a discussion${inClub(club)}`,
      club,
      bubble: discussion.text,
      open: () => targets.discussion(discussion),
    };
  },
  [POST_EVENTS.CREATE_ITEM]: posted('posted a new item'),
  [POST_EVENTS.LIKED]: posted('liked your posted item'),
  [CLUB_EVENTS.FOLLOWER_INVITED]: ({ sourceObject: club, sourceUser }, targets) => ({
    text: 'New Group Invite',
    bubble: <Invitation clubId={club._id} text={`${getShortName(sourceUser!)} invites you to join ${club.name}`} />,
    open: () => targets.group(club, sourceUser),
  }),
  [CLUB_EVENTS.CREATED_EVENT]({ sourceObject: event }, targets) {
    const club = clubOf(event.club);
    return {
      text: `created an event${inClub(club)}`,
      club,
      bubble: event.name,
      open: () => event.club && targets.invitation(event),
    };
  },
  [CLUB_EVENTS.EVENT_STARTED]: ({ sourceObject: event }, targets) => ({
    text: `${quoted(event.name).trim() || 'An'} event has started${inClubName(clubOf(event.club))}`,
    link: VIEW,
    open: () => targets.event(event),
  }),
  [CLUB_EVENTS.JOINED_CLUB_FROM_INVITE]({ sourceObject: club, sourceUser }, targets) {
    const next = club.isPrivate ? 'See their activity.' : 'Be the first to welcome them.';
    return {
      text: `Joined${club.name ? ' <club>' : ''}`,
      club,
      bubble: `${getShortName(sourceUser!)} just joined ${club.name ?? 'your group'}. ${next}`,
      open: () => targets.group(club),
    };
  },
  [CLUB_EVENTS.CLUB_REC_UPVOTED]: ({ sourceObject }) => ({
    text: `just upvoted ${sourceObject.item?.title ?? 'an item'}${inClub(sourceObject.club)}`,
    club: sourceObject.club,
  }),
};
