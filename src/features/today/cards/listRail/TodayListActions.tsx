import { observer } from 'mobx-react-lite';
import { useImperativeHandle, useState, type Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import { useStores } from '@/features/stores/StoreContext';
import { navigate } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import type { Collection } from '../list/collection';
import { RailButton, RailColumn } from '../rail/RailColumn';
import { ListMenuButton, ShareListButton } from './buttons';
import { isTaken, type Kind } from './isTaken';
import { openTaken, take } from './takeList';
import { TodayListSaveButton } from './TodayListSaveButton';

export interface ListControls {
  /** Does the same as the save button: saves the card's list or items, or opens them if the user already has them. */
  saveList(): void;
}

interface Props {
  list: Collection;
  isSpark?: boolean;
  isSaves?: boolean;
  isBundle?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<ListControls>;
}

const NOT_SHARED = ['dynamicCard', 'savesList', 'spark', 'mostSavedListCard', 'discoverPersonalizedList'];

export const TodayListActions = observer(function TodayListActions(props: Props) {
  const { list, isSpark, isSaves, isBundle, style, ref } = props;
  const { todayOrigin: origin } = useStores().todayStore;
  const [busy, setBusy] = useState(false);
  const kind: Kind = isSpark ? 'spark' : isSaves ? 'saves' : isBundle ? 'bundle' : 'regular';
  // Count a save in progress as done. If it fails, the save button changes back.
  const acted = busy || isTaken(kind, list);

  // Don't return the promise. Otherwise, `usePressGuard` would ignore presses until the server has responded, and the
  // user couldn't open the saved list.
  const saveList = usePressGuard(() => {
    if (isTaken(kind, list)) return openTaken[kind](list, origin);
    if (busy) return;
    setBusy(kind !== 'spark');
    void Promise.resolve(take[kind](list, origin)).then(() => setBusy(false));
  });
  useImperativeHandle(ref, () => ({ saveList }));

  const { _id, type = '', reasonType = '' } = list;
  const isShared = _id && !NOT_SHARED.includes(type) && !NOT_SHARED.includes(reasonType);
  return (
    <RailColumn style={style}>
      <TodayListSaveButton kind={kind} acted={acted} onPress={saveList} />
      {kind === 'regular' && _id ? (
        <RailButton
          label="Comments"
          icon={ZephrinImages.TodayIconComments}
          width={40}
          onPress={() => navigate('ListDetail', { list: { ...list, _id }, activeTab: 'Comments', origin })}
        />
      ) : null}
      {isShared ? <ShareListButton list={list} /> : null}
      <ListMenuButton list={list} isBundle={isBundle || isSpark} />
    </RailColumn>
  );
});
