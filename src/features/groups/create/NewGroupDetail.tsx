import { useEffect, useMemo, useState } from 'react';
import { groupEvents } from '@/analytics/events/groups';
import { usePressGuard } from '@/core/pressGuard';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { dialogs } from '@/platform/dialogs';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { categoryLabel } from './categoryLabel';
import { defaultGroupName } from './defaultGroupName';
import { GroupNamePage } from './GroupNamePage';

const GRADIENT = 'orange';

export function NewGroupDetail({ navigation, route }: ScreenProps<'GroupCreationDetail'>) {
  const category = categoryLabel(route.params?.category);
  const [start] = useState(() => defaultGroupName(category));
  const [name, setName] = useState(start);
  const [gradient, setGradient] = useState(GRADIENT);
  useEffect(() => groupEvents.trackDidViewDetailPage('Detail View'), []);

  const close = () => closeSelf({ navigation, route });
  const isChanged = (!!name && name !== start) || gradient !== GRADIENT;
  const back = useStable(() => {
    if (!isChanged) return close();
    dialogs.alert('You have edited changes!', 'Do you want to discard your changes?', [
      { text: 'Yes', style: 'destructive', onPress: close },
      { text: 'No', style: 'cancel' },
    ]);
  });
  useBack(back);

  const canGoOn = !name || !!name.trim();
  const next = usePressGuard(() =>
    push('GroupCreationInterstitial', {
      category,
      name: name.trim() || start,
      gradientName: gradient,
      origin: 'Detail View',
      // Close this form only after the group has been created, so that the user can return to the form after a failure.
      onMade: close,
    }),
  );
  const submit = useStable(() => next());
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader(`Create ${category} Group`),
        ...NavigationHeaders.backHandler(back),
        ...NavigationHeaders.withoutSwipe(isChanged),
        ...NavigationHeaders.mainAction('Next', canGoOn ? submit : null, 'Give your group a name first.'),
      }),
      [category, back, isChanged, canGoOn, submit],
    ),
  );
  return (
    <GroupNamePage
      {...{ name, start, gradient }}
      onName={setName}
      onGradient={setGradient}
      onDone={() => canGoOn && next()}
    />
  );
}
