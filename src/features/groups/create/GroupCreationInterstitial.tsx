import { useRef } from 'react';
import type { Club } from '@/core/types';
import { navigate, popToTop, push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { createGroup } from './createGroup';
import { WaitingPage } from './WaitingPage';

export function GroupCreationInterstitial({ route }: ScreenProps<'GroupCreationInterstitial'>) {
  const { category = 'TV & Movies', name = '', gradientName = 'orange', origin, onMade } = route.params ?? {};
  const made = useRef<Club | null>(null);
  const work = async () => {
    made.current = await createGroup({ category, name, gradientName, origin }).catch(() => null);
    if (made.current) onMade?.();
    return !!made.current;
  };
  const addPeople = () => {
    popToTop();
    push('ClubDetail', { club: { ...made.current! }, showInviteShareTray: true });
  };
  return (
    <WaitingPage
      group={{ name, category }}
      waiting="Creating Your Group..."
      work={work}
      done={{
        title: 'Almost done!',
        text: 'Add people to open your group',
        action: 'Add people',
        onAction: addPeople,
      }}
      failed={{
        title: 'Uh Oh! Bug Detected 🤖',
        text: 'We ran into an issue creating your group, please try again at a later time.',
        action: 'Go back to groups',
        onAction: () => navigate('ListOfClubs', { category }),
      }}
    />
  );
}

export default Object.assign(GroupCreationInterstitial, { navigationOptions: { headerShown: false } });
