import { StackActions } from '@react-navigation/native';
import { useEffect } from 'react';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';

/** Target of the link "creategroup". The sheet for a new group replaces it. */
export function GroupCreationDeepLink({ navigation, route }: ScreenProps<'GroupCreationDeepLink'>) {
  const open = useStable(() => {
    const { category } = route.params ?? {};
    navigation.dispatch(StackActions.replace('GroupCreationModal', { category, origin: 'Deeplink' }));
  });
  useEffect(open, [open]);
  return null;
}

export default Object.assign(GroupCreationDeepLink, { navigationOptions: { headerShown: false } });
