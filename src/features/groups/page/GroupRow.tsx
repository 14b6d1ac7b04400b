import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { Club, FeedEntry, GroupPost } from '@/core/types';
import { AskCard } from '@/features/asks/components/AskCard';
import { ListCard } from '@/features/lists/components/ListCard';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { DiscussionCard } from '../components/DiscussionCard';
import { PostCard } from '../components/PostCard';
import { recordIn } from './useGroupFeeds';

export const COMPOSE = 'clubComposeEvent';
export const CLOSE = 'closeClubComposeEvent';

interface Props {
  row: FeedEntry;
  club: Club;
  origin: string;
}

export const PostingIndicator = () => <ActivityIndicator aria-label="Posting" color={useTheme().Theme.Colors.WHITE} />;

export function RaisedCard({ children }: { children: ReactNode }) {
  const { Colors } = useTheme().Theme;
  const ground = { backgroundColor: Colors.WHITE, borderColor: Colors.ITEM_OUTLINE };
  return (
    <View style={[styles.raised, ground, { boxShadow: `0 2px 10px ${Colors.ITEM_SHADOW}` }]}>
      <View style={styles.cut}>{children}</View>
    </View>
  );
}

export function GroupRow({ row, club, origin }: Props) {
  const { Colors } = useTheme().Theme;
  const card = recordIn(row)._id && cardOf(row, { club, origin, composeEventName: COMPOSE });
  if (!card) return null;
  if (club.isPrivate) return <RaisedCard>{card}</RaisedCard>;
  return <View style={[styles.row, { borderBottomColor: Colors.BLACK_08 }]}>{card}</View>;
}

/** Returns the entry's record, which the server sends as `source` or as `entry`. */
const recordOf = <T,>({ source, entry }: { source: T; entry: T }) => source ?? entry;

function cardOf(row: FeedEntry, shared: { club: Club; origin: string; composeEventName: typeof COMPOSE }) {
  switch (row.type) {
    case 'item':
      return <PostCard {...shared} post={recordOf(row) as GroupPost} />;
    case 'ask':
      return <AskCard {...shared} ask={recordOf(row)} />;
    case 'list':
      return <ListCard {...shared} list={recordOf(row)} isPersonal />;
    case 'discussion':
      return <DiscussionCard {...shared} discussion={recordOf(row)} />;
    default:
      return null;
  }
}

const styles = StyleSheet.create({
  row: { ...Columns.reading, borderBottomWidth: 8, overflow: 'hidden' },
  raised: {
    ...Columns.reading,
    marginVertical: 12,
    // In dark mode, only the border sets the card apart from the page.
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  cut: { overflow: 'hidden' },
});
