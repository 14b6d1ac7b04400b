import { observer } from 'mobx-react-lite';
import type { List } from '@/core/types';
import { ListCoverBlock } from './ListCoverBlock';
import { shownList } from './shownList';

interface Props {
  list: List;
  origin?: string;
}

export const BaseListCard = observer(function BaseListCard({ list, origin }: Props) {
  const shown = shownList(list);
  if (shown.list.archived) return null;
  return <ListCoverBlock shown={shown} origin={origin} showOwner />;
});
