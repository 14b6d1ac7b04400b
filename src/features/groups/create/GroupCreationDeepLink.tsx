import { StackActions } from '@react-navigation/native';
import { useEffect } from 'react';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';

/** Opened by links to "creategroup". Replaces itself with the sheet for a new group. */
export function GroupCreationDeepLink({ navigation, route }: ScreenProps<'GroupCreationDeepLink'>) {
  const open = useStable(() => {
    const { category } = route.params ?? {};
    navigation.dispatch(StackActions.replace('GroupCreationModal', { category, origin: 'Deeplink' }));
  });
  useEffect(open, [open]);
  return null;
}

export default Object.assign(GroupCreationDeepLink, { navigationOptions: { headerShown: false } });
