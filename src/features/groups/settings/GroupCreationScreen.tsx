import { useMemo, useState } from 'react';
import { groupEvents } from '@/analytics/events/groups';
import { messageOf } from '@/core/messageOf';
import { usePressGuard } from '@/core/pressGuard';
import type { Club } from '@/core/types';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useUnsavedBack } from '@/nav/useUnsavedBack';
import { dialogs } from '@/platform/dialogs';
import { clubs } from '@/records/tables';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { GRADIENTS } from '../create/GroupNameForm';
import { GroupNamePage } from '../create/GroupNamePage';
import { saveGroup } from '../saveGroup';

const HEADER = NavigationHeaders.defaultHeader('Edit Group Details');

/** The form for changing a group's name and background. */
export function GroupCreationScreen({ navigation, route }: ScreenProps<'GroupCreationScreen'>) {
  const club = clubs.of(route.params?.club ?? ({ _id: '' } as Club));
  const [{ name: start = '', gradientName, backgroundImage }] = useState({ ...club });
  // If the group has a picture but no color, orange is selected at first. The picture is kept unless the user selects
  // another color.
  const startGradient = gradientName || (backgroundImage ? 'orange' : undefined);
  const [name, setName] = useState(start);
  const [gradient, setGradient] = useState(startGradient);
  const [isBusy, setBusy] = useState(false);
  const canSave = !name || !!name.trim();

  const save = usePressGuard(async () => {
    setBusy(true);
    groupEvents.updatedGroupDetails({ group: club, origin: 'Edit Group' });
    const newName = name.trim() || start;
    // Send only what has changed: the group may have been edited on another device since.
    const error = await saveGroup(club, {
      ...(newName !== start && { name: newName }),
      // Remove the group's picture, because it would cover the new color.
      ...(gradient !== startGradient && { gradientName: gradient, backgroundImage: '' }),
    });
    setBusy(false);
    if (!error) {
      groupEvents.trackDidEditGroup({ club, origin: 'Edit Group' });
      return closeSelf({ navigation, route });
    }
    const text = messageOf(error, 'There was an issue saving your changes. Please try again.');
    dialogs.alert('Uh Oh! Bug Detected', text, [{ text: 'OK' }]);
  });
  const submit = useStable(() => save());
  const isUnsaved = !isBusy && ((!!name && name !== start) || gradient !== startGradient);
  const back = useUnsavedBack(isUnsaved, () => closeSelf({ navigation, route }), 'Your group will stay as it was.');
  useHeaderOptions(
    useMemo(
      () => ({
        ...HEADER,
        ...NavigationHeaders.backHandler(back),
        ...NavigationHeaders.withoutSwipe(isUnsaved),
        ...(isBusy
          ? NavigationHeaders.rightLoader()
          : NavigationHeaders.mainAction('Done', canSave ? submit : null, 'Give your group a name first.')),
      }),
      [back, isUnsaved, isBusy, canSave, submit],
    ),
  );
  return (
    <GroupNamePage
      {...{ name, start, isBusy }}
      gradient={GRADIENTS[gradient ?? ''] ? gradient! : 'orange'}
      onName={setName}
      onGradient={setGradient}
      onDone={() => canSave && save()}
    />
  );
}

export default Object.assign(GroupCreationScreen, { navigationOptions: HEADER });
