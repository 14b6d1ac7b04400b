import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { Ask, Club, Discussion, FeedEntry, GroupPost, List } from '@/core/types';
import { AskCard } from '@/features/asks/components/AskCard';
import { ListCard } from '@/features/lists/components/ListCard';
import { useTheme } from '@/ui/theme/useTheme';
import { DiscussionCard } from '../components/DiscussionCard';
import { PostCard } from '../components/PostCard';
import { thingOf } from './useGroupFeeds';

export const COMPOSE = 'clubComposeEvent';
export const CLOSE = 'closeClubComposeEvent';

interface Props {
  row: FeedEntry;
  club: Club;
  origin: string;
}

/** On a page's main button, while what was written there is on its way. */
export const Posting = () => <ActivityIndicator aria-label="Posting" color={useTheme().Theme.Colors.WHITE} />;

/** Sets a post apart as a card of its own, as private groups show them. */
export function RaisedRow({ children }: { children: ReactNode }) {
  const { Colors } = useTheme().Theme;
  const ground = { backgroundColor: Colors.WHITE, borderColor: Colors.ITEM_OUTLINE };
  return (
    <View style={[styles.raised, ground, { boxShadow: `0 2px 10px ${Colors.ITEM_SHADOW}` }]}>
      <View style={styles.cut}>{children}</View>
    </View>
  );
}

/** Something that was posted in a group. */
export function GroupRow({ row, club, origin }: Props) {
  const { Colors } = useTheme().Theme;
  const thing = thingOf(row);
  const shared = { club, origin, composeEventName: COMPOSE } as const;
  const card = {
    item: () => <PostCard {...shared} post={thing as GroupPost} />,
    ask: () => <AskCard {...shared} ask={thing as Ask} />,
    list: () => <ListCard {...shared} list={thing as List} isPersonal />,
    discussion: () => <DiscussionCard {...shared} discussion={thing as Discussion} />,
  }[row.type ?? ''];
  if (!card || !thing._id) return null;
  if (club.isPrivate) return <RaisedRow>{card()}</RaisedRow>;
  return <View style={[styles.row, { borderBottomColor: Colors.BLACK_08 }]}>{card()}</View>;
}

const styles = StyleSheet.create({
  row: { width: '100%', maxWidth: 640, alignSelf: 'center', borderBottomWidth: 8, overflow: 'hidden' },
  raised: {
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    marginVertical: 12,
    // All that tells a card from a dark page.
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  cut: { overflow: 'hidden' },
});
