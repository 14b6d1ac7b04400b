import type { StyleProp, ViewStyle } from 'react-native';
import type { Collection } from '@/features/today/cards/list/collection';
import { ListMenuButton, ShareListButton } from '@/features/today/cards/listRail/buttons';
import { RailColumn } from '@/features/today/cards/rail/RailColumn';

export const TodayLiveListActions = ({ list, style }: { list: Collection; style?: StyleProp<ViewStyle> }) => (
  <RailColumn style={style}>
    {list._id ? <ShareListButton list={list} /> : null}
    <ListMenuButton list={list} />
  </RailColumn>
);
