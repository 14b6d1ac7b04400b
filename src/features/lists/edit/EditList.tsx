import { useEffect, useMemo, useState } from 'react';
import { listEvents } from '@/analytics/events/lists';
import { usePressGuard } from '@/core/pressGuard';
import type { List } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { ListFields } from '../form/ListFields';
import { useListForm } from '../form/useListForm';

type Props = ScreenProps<'EditList' | 'EditListModal'>;

const NO_LIST: List = { _id: '' };

/** Edits the title, description and privacy of the user's list. */
export function EditList({ navigation, route }: Props) {
  const { list = NO_LIST, origin = 'UNKNOWN' } = route.params ?? {};
  const { listStore } = useStores();
  const [written] = useState(() => listStore.withRejectedEdit(list));
  useEffect(() => listStore.discardRejectedEdit(list), [list, listStore]);
  const form = useListForm(written);
  const { hasTitle } = form;

  const save = usePressGuard(async () => {
    if (!hasTitle) return overlays.simpleAlert('', 'Title Required');
    listEvents.editedList({ list: await listStore.updateList(list, form.fields()), origin });
    closeSelf({ navigation, route });
  }, 1000);

  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader('Edit List'),
        ...NavigationHeaders.mainAction('Done', hasTitle ? () => save() : null),
      }),
      [hasTitle, save],
    ),
  );
  return <ListFields form={form} list={list} />;
}
EditList.navigationOptions = NavigationHeaders.defaultHeader('Edit List');

export default EditList;
