import { StackActions } from '@react-navigation/native';
import { useEffect } from 'react';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';

/** A link leads to a new group: the sheet for it takes this screen's place. */
export function GroupCreationDeepLink({ navigation, route }: ScreenProps<'GroupCreationDeepLink'>) {
  const open = useStable(() => {
    const { category } = route.params ?? {};
    navigation.dispatch(StackActions.replace('GroupCreationModal', { category, origin: 'Deeplink' }));
  });
  useEffect(open, [open]);
  return null;
}

export default Object.assign(GroupCreationDeepLink, { navigationOptions: { headerShown: false } });
