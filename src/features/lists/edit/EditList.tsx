import { useEffect, useMemo, useState } from 'react';
import { listEvents } from '@/analytics/events/lists';
import { ListService } from '@/api/ListService';
import { usePressGuard } from '@/core/pressGuard';
import type { List } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { lists } from '@/records/tables';
import { drafts } from '@/session/drafts';
import { useCanceledEdit } from '@/session/useDraft';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { ListFields } from '../form/ListFields';
import { useListForm } from '../form/useListForm';

type Props = ScreenProps<'EditList' | 'EditListModal'>;

const NO_LIST: List = { _id: '' };

export function EditList({ navigation, route }: Props) {
  const { list = NO_LIST, origin = 'UNKNOWN' } = route.params ?? {};
  const { listStore } = useStores();
  const draftKey = `edit list ${list._id}`;
  const [written] = useState(() => {
    const draft = drafts.get(draftKey);
    return { ...listStore.withRejectedEdit(list), ...(draft && { title: draft.text, ...draft.list }) };
  });
  useEffect(() => listStore.discardRejectedEdit(list), [list, listStore]);
  const form = useListForm(written);
  const { hasTitle, title, description, isPrivate, setPrivate } = form;

  // The list as it was when the form opened. Fields that still match it haven't been edited, so they keep their current
  // values, which may have changed on another device.
  const [opened] = useState(() => ({ ...list }));
  useEffect(() => {
    if (!opened._id) return;
    ListService.getListById(opened._id, null, null, () => {
      // Read the record instead of the response, which may be older than the user's last edit.
      const { isPrivate } = lists.of(opened);
      setPrivate((shown) => (shown === !!opened.isPrivate ? !!isPrivate : shown));
    });
  }, [opened, setPrivate]);

  const saveDraft = useStable(() => {
    const isEdited = title !== (opened.title ?? '') || description !== (opened.description ?? '');
    if (!isEdited) return drafts.discard(draftKey);
    const { mentions } = form.fields();
    drafts.save(draftKey, { text: title, list: { description, mentions, isPrivate, items: [] } });
  });
  useEffect(saveDraft, [saveDraft, title, description, isPrivate]);
  useCanceledEdit(true, false, () => drafts.discard(draftKey));

  const editedFields = () => {
    const fields = form.fields();
    const { title = '', description = '', mentions = [] } = lists.of(list);
    return {
      ...fields,
      ...(fields.title === opened.title && { title }),
      ...(fields.description === (opened.description ?? '') && { description, mentions }),
    };
  };

  const save = usePressGuard(async () => {
    if (!hasTitle) return overlays.simpleAlert('', 'Title Required');
    listEvents.editedList({ list: await listStore.updateList(list, editedFields()), origin });
    closeSelf({ navigation, route });
  }, 1000);

  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader('Edit List'),
        ...NavigationHeaders.mainAction('Done', hasTitle ? () => save() : null, 'Give your list a title first.'),
      }),
      [hasTitle, save],
    ),
  );
  return <ListFields form={form} list={list} />;
}
EditList.navigationOptions = NavigationHeaders.defaultHeader('Edit List');

export default EditList;
