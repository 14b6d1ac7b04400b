import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { feedEvents } from '@/analytics/events/feeds';
import { setPageOrigin } from '@/analytics/groups/originProps';
import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { NO_REASON } from '@/core/messageOf';
import { getShortName } from '@/core/personNames';
import { recordOf } from '@/core/refs';
import type { ShownItem } from '@/core/ShownItem';
import type { Item } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { StarRatingStatic } from '@/ui/kit/StarRatingStatic';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemCard } from '../components/views/ItemCard';
import { LargeItemViewStars } from '../components/views/LargeItemViewStars';

type Props = ScreenProps<'BundledItemsView'> &
  Partial<Pick<TrayContentProps, 'isEmbedded' | 'tray' | 'handleLayout' | 'composeEvents'>>;

type BundledItem = Item & { source?: Item };

const COMPOSE = 'bundledItemsComposeEvent';
const CLOSE = 'closeBundledItemsComposeEvent';

const keyOf = ({ _id, thirdPartyId }: Item) => `${_id}_${thirdPartyId}`;

const pageOf = (isEmbedded?: boolean, isLiveList?: boolean) =>
  isEmbedded ? 'Bundled Tray' : isLiveList ? 'Live Bundle' : 'Bundled Items';

/** A titled collection of items that isn't a list, such as an actor's movies. */
export function BundledItemsView({ navigation, route, isEmbedded, tray, handleLayout, composeEvents }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { items: given, imdbId, role = 'actor' } = route.params ?? {};
  const [about] = useState(() => {
    const { title, category, origin: previousOrigin = 'Unknown', isLiveList } = route.params ?? {};
    const origin = setPageOrigin(previousOrigin, pageOf(isEmbedded, isLiveList));
    return { title, category, previousOrigin, origin };
  });
  const feed = usePagedFeed<BundledItem>({
    keyOf,
    load(_cursor, done) {
      if (given || !imdbId) return done(null, { rows: given ?? [] });
      void ItemService.getItemsForImdbIdAndRole(imdbId, role).then((found) =>
        done(found ? null : NO_REASON, { rows: found ?? [] }),
      );
    },
  });
  const { rows: items, ended: isLoaded } = feed;
  useEffect(() => {
    if (isLoaded) feedEvents.viewedBundledItemsView({ ...about, bundle: items });
  }, [about, items, isLoaded]);

  const renderBasicItem = route.params?.renderBasicItem ?? !given;
  const list = {
    feed,
    row: (item: BundledItem) =>
      renderBasicItem ? (
        <>
          <RatedBySharer item={item.source ?? item} />
          <LargeItemViewStars item={item.source ?? item} origin={about.origin} style={styles.row} />
        </>
      ) : (
        <View style={styles.card}>
          <ItemCard
            item={item.source ?? item}
            origin={about.origin}
            feedStyleCard
            hideOverflow={isEmbedded}
            composeEventName={composeEvents?.show ?? COMPOSE}
          />
        </View>
      ),
    label: about.title ?? 'Items',
    failure: 'These titles could not be loaded.',
    empty: 'There is nothing in here.',
  };

  if (!isEmbedded) {
    return (
      <CommentScreenWrapper
        navigation={navigation}
        composeEventName={COMPOSE}
        closeEvent={CLOSE}
        origin="BundledItemsView"
      >
        <PagedList
          {...list}
          fixed
          placeholder={400}
          onScrollBeginDrag={() => EventEmitterManager.emit(null, CLOSE)}
          style={{ backgroundColor: Colors.WHITE }}
          contentContainerStyle={styles.page}
        />
      </CommentScreenWrapper>
    );
  }

  const handleSeeAll = () => {
    tray?.close();
    screens.openListDetail({ items, origin: route.params?.origin });
  };
  return (
    <View style={styles.tray} onLayout={handleLayout}>
      {about.title ? (
        <Text role="heading" style={[TextStyles.h4, TextStyles.semiBold, styles.title]}>
          {about.title}
        </Text>
      ) : null}
      <PagedList {...list} tray={{ handleSeeAll }} />
    </View>
  );
}

/** The rating by the person who shared the item. The stars next to the poster are the signed-in user's own. */
function RatedBySharer({ item: { sourceUser, rating } }: { item: ShownItem }) {
  const { TextStyles } = useTheme().Theme;
  const user = recordOf(sourceUser);
  if (!user || !rating || user._id === session.userId) return null;
  const name = getShortName(user);
  return (
    <View accessible role="img" aria-label={`${name}: ${rating} of 5 stars`} style={styles.sharer}>
      <Avatar user={user} size={24} />
      <Text numberOfLines={1} style={[TextStyles.regular, TextStyles.semiBold, styles.name]}>
        {name}
      </Text>
      <StarRatingStatic rating={rating} starSize={18} dark />
    </View>
  );
}

BundledItemsView.navigationOptions = ({ route }: Pick<Props, 'route'>) =>
  route.params?.isEmbedded ? { headerShown: false } : NavigationHeaders.shadowHeader(route.params?.title ?? '');

export default BundledItemsView;

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingBottom: 100 },
  row: { paddingHorizontal: Constants.PAGE_SIDE },
  sharer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 28,
    marginBottom: -16,
    paddingHorizontal: Constants.PAGE_SIDE,
  },
  name: { flexShrink: 1 },
  card: { marginBottom: 24 },
  tray: { paddingBottom: 20 },
  title: { paddingHorizontal: Constants.PAGE_SIDE },
});
