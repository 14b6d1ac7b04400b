import { StyleSheet, View } from 'react-native';
import { askEvents } from '@/analytics/events/asks';
import { itemEvents } from '@/analytics/events/items';
import { listEvents } from '@/analytics/events/lists';
import { Constants } from '@/core/Constants';
import type { Ask, List, VeskChat } from '@/core/types';
import { CompressedAskView } from '@/features/asks/components/CompressedAskView';
import { VeskPromptView } from '@/features/asks/components/VeskPromptView';
import { FeedCard } from '@/features/discover/components/FeedCard';
import { FeedRow } from '@/features/discover/components/FeedRow';
import { CompressedListView } from '@/features/lists/components/CompressedListView';
import { push } from '@/nav/navigationRef';
import type { Row } from './profileFeeds';

export const COMPOSE_EVENT = 'profileComposeEvent';
export const CLOSE_EVENT = 'closeProfileComposeEvent';
const origin = 'Profile';

export function ProfileRow({ tab, type, subType, record, isPersonal }: Row) {
  if (tab === 'Vesk') return <VeskPromptView ellistration={record as VeskChat} />;
  if (tab === 'Lists') {
    return (
      <View style={styles.row}>
        <CompressedListView
          list={record as List}
          showAuthor
          origin={origin}
          onPress={(list) => push('ListDetail', { list: { ...list }, origin })}
        />
      </View>
    );
  }
  if (tab === 'Asks') {
    return (
      <View style={styles.row}>
        <CompressedAskView
          ask={record as Ask}
          showSuggestionCount
          onPress={(ask) => push('AskDetail', { ask, origin })}
        />
      </View>
    );
  }
  return (
    <FeedRow>
      <FeedCard
        type={type ?? 'item'}
        subType={subType}
        record={record}
        origin={tab === 'Recs' ? 'Profile-Recs' : type === 'list' ? origin : 'Profile-Feed'}
        composeEventName={COMPOSE_EVENT}
        isPersonal={isPersonal}
        feedStyleCard
      />
    </FeedRow>
  );
}

export function reportView({ tab, type, record }: Row, isInView: boolean) {
  if (!isInView) return;
  const from = `Profile-${tab === 'Activity' ? 'Feed' : tab}`;
  if (tab === 'Recs' || type === 'item') itemEvents.viewedItemCard({ item: record, origin: from, addTipContext: true });
  if (tab === 'Lists' || type === 'list') listEvents.viewedListCard({ list: record as List, origin: from });
  if (tab === 'Asks') askEvents.viewedAskCard({ ask: record, origin: from });
}

const styles = StyleSheet.create({ row: { paddingHorizontal: Constants.PAGE_SIDE } });
