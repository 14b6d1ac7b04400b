import { StackActions } from '@react-navigation/native';
import { useEffect } from 'react';
import { Constants } from '@/core/Constants';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';
import { categoryLabel } from './categoryLabel';

/** Users find their groups on the Community page, which has tabs only for these categories. */
const CATEGORIES = ['TV & Movies', 'Books', 'Podcasts'];

/** Opened by links to "creategroup". Replaces itself with the sheet for a new group. */
export function GroupCreationDeepLink({ navigation, route }: ScreenProps<'GroupCreationDeepLink'>) {
  const open = useStable(() => {
    const label = categoryLabel(route.params?.category);
    const named = Constants.PLURAL_CATEGORY[label] ?? label;
    const category = CATEGORIES.find((one) => one === named);
    navigation.dispatch(StackActions.replace('GroupCreationModal', { category, origin: 'Deeplink' }));
  });
  useEffect(open, [open]);
  return null;
}

export default Object.assign(GroupCreationDeepLink, { navigationOptions: { headerShown: false } });
