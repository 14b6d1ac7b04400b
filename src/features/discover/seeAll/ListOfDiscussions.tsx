import { StyleSheet } from 'react-native';
import { FeedService } from '@/api/FeedService';
import { Constants } from '@/core/Constants';
import type { Page } from '@/core/PagedFeed';
import { TextHelper } from '@/core/TextHelper';
import type { Discussion, Done } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStable } from '@/core/useStable';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { recent } from '@/records/recent';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { PagedList } from '@/ui/kit/PagedList';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { Bands } from '../components/bands/Bands';
import { DiscussionBandCard } from '../components/bands/DiscussionBandCard';
import { useHidden } from '../components/useHidden';
import { pageStyles } from './pageStyles';

const { HEIGHT } = Constants.DISCOVER_CARD_DIMENSIONS.DISCUSSION;
const keyOf = ({ _id }: Discussion) => _id;

function titleOf(category: string) {
  const name = TextHelper.autoCapitalize(category);
  return `${name === 'Screenplay' ? 'TV & Movie' : name.slice(0, -1)} Discussions`;
}

export function ListOfDiscussions({ route }: ScreenProps<'ListOfDiscussions'>) {
  const { data, category = '', origin = 'Unknown' } = route.params ?? {};
  const load = (_: unknown, done: Done<Page<Discussion, string>>) => {
    if (data || !category) return done(null, { rows: Array.isArray(data) ? data : [] });
    FeedService.getDataForBand(Bands.COMMUNITY_DISCUSSIONS(category), (error, band) =>
      done(error, { rows: (band?.data ?? []) as Discussion[] }),
    );
  };
  const feed = usePagedFeed<Discussion>({ load, keyOf, recent: recent.of(`discussions ${category}`) }, category);
  useHidden(feed.change, (record) => ({ record }), feed.refresh);
  const renderRow = useStable((discussion: Discussion) => (
    <DiscussionBandCard data={discussion} origin={origin} width="100%" height={HEIGHT} style={styles.card} />
  ));
  return (
    <PagedList
      feed={feed}
      row={renderRow}
      label="Discussions"
      empty={
        <Notice
          text="There are no discussions in your groups yet. Join a group and start one."
          action="See groups"
          onPress={() => push('ListOfClubs', { category, origin })}
        />
      }
      placeholder={HEIGHT}
      gap={24}
      fixed={!!data}
      contentContainerStyle={pageStyles.content}
    />
  );
}
ListOfDiscussions.navigationOptions = ({ route }: ScreenProps<'ListOfDiscussions'>) => {
  const { title, category } = route.params ?? {};
  return NavigationHeaders.shadowHeader(title ?? (category && titleOf(category)) ?? '');
};

export default ListOfDiscussions;

const styles = StyleSheet.create({ card: ShadowStyles.defaultLight });
