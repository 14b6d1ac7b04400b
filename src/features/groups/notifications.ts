import { groupEvents } from '@/analytics/events/groups';
import { ClubsService } from '@/api/ClubsService';
import { withMember } from '@/core/members';
import { NO_REASON } from '@/core/messageOf';
import type { Club, Failure } from '@/core/types';
import { ownSettings } from '@/records/ownSettings';

export const areNotificationsOff = ({ _id }: Club) => !!ownSettings.shown.disabledClubNotifications?.includes(_id);

export function setNotifications(club: Club, isOn: boolean, origin: string) {
  const tell = ClubsService[isOn ? 'enableClubNotifications' : 'disableClubNotifications'];
  ownSettings.change(
    {
      show: ({ disabledClubNotifications: off }) => ({ disabledClubNotifications: withMember(off, club._id, !isOn) }),
      send: (done) =>
        void tell(club._id).then(
          () => done(),
          ({ error }: { error?: Failure }) => done(error ?? NO_REASON),
        ),
    },
    (error) => {
      if (error) return;
      groupEvents[isOn ? 'trackDidTurnOnGroupNotifications' : 'trackDidTurnOffGroupNotifications']({ club, origin });
    },
  );
}
