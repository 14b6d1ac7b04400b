import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { People } from '@/features/people/components/People';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';

/** Lists the members of a group. The group's owner sees `GroupCreationManageMembers` instead. */
export const ClubMembers = observer(function ClubMembers({ route }: ScreenProps<'ClubMembers'>) {
  const members = useStores().clubsState.membersOf(route.params?.clubId ?? '');
  // Others may have joined since the list was loaded.
  useEffect(() => members.refresh(), [members]);
  return <People data={members} label="Members" origin="Group Members" />;
});

export default Object.assign(ClubMembers, {
  navigationOptions: ({ route }: Pick<ScreenProps<'ClubMembers'>, 'route'>) =>
    NavigationHeaders.shadowHeader(route.params?.title ?? 'Members'),
});
