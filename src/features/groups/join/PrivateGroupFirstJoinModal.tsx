import { useRef } from 'react';
import { groupEvents } from '@/analytics/events/groups';
import { nameOf } from '@/core/nameOf';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { GroupPreviewShareCard } from '@/features/sharing/components/GroupPreviewShareCard';
import { closeSelf } from '@/nav/closeSelf';
import { createScreenCheck, push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { Avatar } from '@/ui/kit/Avatar';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { DefaultColors } from '@/ui/theme/palettes';
import { joinGroup } from '../joining';
import { PromptSheet } from './PromptSheet';

const GRADIENTS: Record<string, string> = DefaultColors.CLUB_GRADIENTS;

function Invitation({ navigation, route }: ScreenProps<'PrivateGroupFirstJoinModal'>) {
  const { club, user, onFeed = false, join: joinOnPage, onLater } = route.params ?? {};
  const isTold = useRef(false);
  if (!club || !user) return null;
  const about = { club, origin: onFeed ? 'Group Join Modal Feed' : 'Group Join Modal' };
  const close = () => closeSelf({ navigation, route });

  const join = () => {
    close();
    const isSameScreen = createScreenCheck();
    groupEvents.trackPrivateGroupJoinModalEvent({ event: 'Tapped Private Group Join Cta', ...about });
    if (joinOnPage) return joinOnPage();
    joinGroup(club, { origin: `Deeplink | ${club.name}`, invitedBy: user._id }, (error) => {
      if (error) return;
      OnboardingManager.setPrivateGroupJoinPromptComplete({ club });
      if (isSameScreen()) push('ClubDetail', { clubId: club._id, userId: user._id });
    });
  };
  const later = () => {
    OnboardingManager.setPrivateGroupJoinPromptComplete({ club });
    close();
    groupEvents.trackPrivateGroupJoinModalEvent({ event: 'Tapped Private Group Join Dismiss', ...about });
    onLater?.();
  };
  return (
    <PromptSheet
      top={
        onFeed ? (
          <GroupPreviewShareCard
            excludeSelf
            club={club}
            text={club.name}
            gradient={GRADIENTS[club.gradientName ?? ''] ?? GRADIENTS.orange}
            borderRadius={16}
          />
        ) : (
          <Avatar user={user} size={72} />
        )
      }
      title={`👋 ${nameOf(user, 'Somebody')} invited you to join this group.`}
      text={onFeed ? undefined : club.name}
      action="Join Now"
      onAction={join}
      onLater={later}
      onClose={close}
      onLayout={() => {
        if (!isTold.current) groupEvents.trackPrivateGroupFirstJoinModalViewed(about);
        isTold.current = true;
      }}
    />
  );
}

export const PrivateGroupFirstJoinModal = withModalBehavior(Invitation);
export default PrivateGroupFirstJoinModal;
