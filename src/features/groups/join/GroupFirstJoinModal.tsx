import { useRef } from 'react';
import { groupEvents } from '@/analytics/events/groups';
import type { Item } from '@/core/types';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { personOf } from '@/records/knownPeople';
import { Avatar } from '@/ui/kit/Avatar';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { PromptSheet } from './PromptSheet';

const ORIGIN = 'Group First Join Modal';
const ACTIONS: Record<string, string> = { Books: 'Post a Book', Podcasts: 'Post a Podcast' };

/** Welcomes the user to a public group and suggests a first post. */
function Welcome({ navigation, route }: ScreenProps<'GroupFirstJoinModal'>) {
  const { club } = route.params ?? {};
  const isTold = useRef(false);
  if (!club) return null;
  const about = { club, origin: ORIGIN };

  const close = () => {
    OnboardingManager.setGroupJoinModalComplete({ club });
    closeSelf({ navigation, route });
  };
  const post = () => {
    groupEvents.trackFirstJoinStartPost(about);
    close();
    // The form opens on top of the item picker. Posting closes both, which returns the user to the group's page.
    const onSelectItem = (item: Item, deselect: () => void) => {
      push('AddRecommendationTip', { item, clubId: club._id, origin: ORIGIN });
      deselect(); // the user may go back to the picker without posting
    };
    push('ItemSelection', { category: club.category, forPrivateClub: true, club, onSelectItem, origin: ORIGIN });
  };
  return (
    <PromptSheet
      isCard
      top={<Avatar user={personOf(club.owner)} size={72} />}
      title="👋 Welcome!"
      text="What are you enjoying lately?"
      action={ACTIONS[club.category ?? ''] ?? 'Post a Movie/Show'}
      onAction={post}
      onLater={close}
      onLayout={() => {
        if (!isTold.current) groupEvents.trackFirstJoinModalViewed(about);
        isTold.current = true;
      }}
    />
  );
}

export const GroupFirstJoinModal = withModalBehavior(Welcome);
export default GroupFirstJoinModal;
