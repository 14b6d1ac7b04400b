import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { getFullName } from '@/core/personNames';
import type { Ask, List } from '@/core/types';
import { CompressedAskView } from '@/features/asks/components/CompressedAskView';
import { HashtagListItem } from '@/features/comments/components/HashtagListItem';
import { DataBand } from '@/features/discover/components/bands/DataBand';
import { PeopleRow } from '@/features/discover/components/bands/PeopleRow';
import { DiscussionCard } from '@/features/groups/components/DiscussionCard';
import type { ActiveStreaming } from '@/features/items/components/images/ItemDogear';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { BaseListCard } from '@/features/lists/components/BaseListCard';
import { Person } from '@/features/people/components/Person';
import { push } from '@/nav/navigationRef';
import { ownerOf } from '@/records/knownPeople';
import { session } from '@/session/session';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { SearchTab } from '../ExploreTabsConfig';
import { CuratedCards } from './CuratedCards';
import type { Row } from './rowsOf';

interface Props {
  row: Row;
  tab: SearchTab;
  text: string;
  activeStreaming?: ActiveStreaming;
  activeHashtag?: string;
  /** Searches for a tag on this page. Without it, tags open a page of their own. */
  onTag?(name: string): void;
}

const ORIGIN = 'Explore';

export const FoundRow = observer(function FoundRow(props: Props) {
  const { row, tab, text, activeStreaming, activeHashtag, onTag } = props;
  const { TextStyles } = useTheme().Theme;
  const origin = `${ORIGIN} | ${tab.title}`;
  switch (row.kind) {
    case 'item':
      return <LargeItemViewStars item={row.item} {...{ origin, activeStreaming, activeHashtag }} style={styles.side} />;
    case 'person':
      return (
        <Person
          person={row.person}
          showSuggestedReason
          activeMention={text && `@${text.replace(/^@/, '')}`}
          origin={ORIGIN}
          onPress={
            row.person._id === session.userId ? undefined : () => push('ProfileDetail', { userId: row.person._id })
          }
        />
      );
    case 'tag':
      return (
        <View style={styles.side}>
          <HashtagListItem
            tag={row.tag}
            showFollow
            newButton
            origin={ORIGIN}
            clickable={!onTag || row.tag.name !== text.replace(/^#/, '')}
            onPress={onTag && (() => onTag(row.tag.name ?? ''))}
          />
        </View>
      );
    case 'curated':
      return <CuratedCards curated={row.curated} origin={ORIGIN} />;
    case 'band':
      return <DataBand bandLayout={row.band} categories={[...tab.categories]} origin={ORIGIN} isWatched />;
    case 'title':
      return (
        <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.bold, styles.title]}>
          {row.title}
        </Text>
      );
    case 'people':
      return <PeopleRow title={row.title} users={row.people} categories={[...tab.categories]} origin={row.origin} />;
    case 'asks':
      return (
        <Preview
          things={row.asks}
          title={row.title}
          draw={(ask) => <AskRow ask={ask} activeHashtag={activeHashtag && `#${activeHashtag}`} />}
          onAll={() => push('CompressedAsksView', { asks: row.asks, headerTitle: row.title, origin })}
        />
      );
    case 'discussion':
      return <DiscussionCard discussion={row.discussion} origin={ORIGIN} feedStyleCard />;
    case 'lists':
      return (
        <Preview
          things={row.lists}
          title={row.title}
          draw={(list) => <BaseListCard list={list} origin={ORIGIN} />}
          onAll={() => push('CompressedListsView', { lists: row.lists, headerTitle: row.title, origin })}
        />
      );
  }
});

interface SomeProps<Thing> {
  things: Thing[];
  title: string;
  draw(thing: Thing): ReactNode;
  onAll(): void;
}

function Preview<Thing extends Ask | List>({ things, title, draw, onAll }: SomeProps<Thing>) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.some}>
      {things.slice(0, 2).map((thing) => (
        <ErrorBoundary key={thing._id} of={thing} fallback={null}>
          {draw(thing)}
        </ErrorBoundary>
      ))}
      {things.length > 2 ? (
        <TouchableButton role="link" style={styles.all} onPress={onAll}>
          <Text numberOfLines={1} style={[TextStyles.h6, { color: Colors.PRIMARY_BLUE }]}>
            {title} →
          </Text>
        </TouchableButton>
      ) : null}
    </View>
  );
}

function AskRow({ ask, activeHashtag }: { ask: Ask; activeHashtag?: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const name = getFullName(ownerOf(ask) ?? {});
  return (
    <CompressedAskView
      ask={ask}
      activeHashtag={activeHashtag}
      style={styles.ask}
      renderMessage={() => (
        <Text numberOfLines={1} style={[TextStyles.unlucky, { color: Colors['8E8E93'] }]}>
          <Text style={TextStyles.bold}>Ask</Text>
          {name ? ' from ' : ''}
          <Text style={TextStyles.bold}>{name}</Text>
        </Text>
      )}
      onPress={(known) => push('AskDetail', { ask: known, origin: ORIGIN })}
    />
  );
}

const styles = StyleSheet.create({
  side: { paddingHorizontal: Constants.PAGE_SIDE },
  title: { paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 24, paddingBottom: 4 },
  some: { gap: 12, paddingTop: 16 },
  ask: { marginHorizontal: Constants.PAGE_SIDE },
  all: { height: 44, paddingHorizontal: Constants.PAGE_SIDE, justifyContent: 'center' },
});
