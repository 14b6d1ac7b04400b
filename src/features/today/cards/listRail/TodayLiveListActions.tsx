import type { StyleProp, ViewStyle } from 'react-native';
import type { Collection } from '../list/collection';
import { RailColumn } from '../rail/RailColumn';
import { ListMenuButton, ShareListButton } from './buttons';

/** What the user can do with a list that everybody is rating. */
export const TodayLiveListActions = ({ list, style }: { list: Collection; style?: StyleProp<ViewStyle> }) => (
  <RailColumn style={style}>
    {list._id ? <ShareListButton list={list} /> : null}
    <ListMenuButton list={list} />
  </RailColumn>
);
