import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { listEvents } from '@/analytics/events/lists';
import { todayEvents } from '@/analytics/events/today';
import { VideoPlayerTracking } from '@/analytics/events/VideoPlayerTracking';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push, navigate } from '@/nav/navigationRef';
import { screens } from '@/nav/screens';
import { links } from '@/platform/links';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { CardFoot } from '../CardFoot';
import { cardStyles } from '../cardStyles';
import { GrowingButton } from '../GrowingButton';
import { CardGround } from '../item/CardGround';
import { CardTrailer } from '../item/CardTrailer';
import { ItemPoster } from '../item/ItemPoster';
import { isTaken, titleOf } from '../listRail/isTaken';
import { TodayListActions, type ListControls } from '../listRail/TodayListActions';
import { mediaTop } from '../mediaTop';
import { useCardColors } from '../useCardColors';
import { playsBehind, useCardVideo } from '../useCardVideo';
import { traitsOf, withCurrentList, type Collection } from './collection';
import { ItemMosaic } from './ItemMosaic';
import { ListCover } from './ListCover';
import { ListGround } from './ListGround';
import { ListPanel } from './ListPanel';
import { SampleStrip } from './SampleStrip';
import { useFocusedItem } from './useFocusedItem';

interface Props {
  list: Collection;
  active: boolean;
  searchHidden: boolean;
}

const TITLES: Record<string, string> = {
  discoverPersonalizedList: 'You May Also Like',
  mostSavedListCard: 'Most Saved',
};

const pageOf = (list: Collection, origin: string) => {
  const _id = list._id ?? list.id ?? '';
  return { list: { ...list, _id }, listId: _id, itemsPopulated: false, origin };
};

const pushList = (list: Collection, origin: string) => push('ListDetail', pageOf(list, origin));

function openCollection(list: Collection, origin: string) {
  if (list.sponsored) return pushList(list, origin);
  if (!traitsOf(list).isGenerated) return navigate('ListDetailTray', pageOf(list, origin));
  navigate('BundledItemsTray', {
    items: list.items,
    origin,
    category: list.category,
    renderBasicItem: true,
    title: TITLES[list.reasonType ?? ''] ?? titleOf(list),
    isEmbedded: true,
  });
}

function openAllItems(list: Collection, origin: string) {
  const { isSpark, isGenerated } = traitsOf(list);
  screens.openListDetail(isSpark || isGenerated ? { items: list.items, origin } : pageOf(list, origin));
}

/** Combined left and right margins of the mosaic. */
const MOSAIC_MARGIN_X = 140;
/** Combined top and bottom margins of the mosaic. */
const MOSAIC_MARGIN_Y = 32;
/** Additional space between the header and the picture. Omitted while the header shows only its tabs. */
const BELOW_HEADER = 19;

export const NewTodayListCard = observer(function NewTodayListCard({ list: card, active, searchHidden }: Props) {
  const list = withCurrentList(card);
  const { todayStore, listStore } = useStores();
  const { todayOrigin: origin } = todayStore;
  const { TextStyles } = useTheme().Theme;
  const { top: inset } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const [room, setRoom] = useState(0);
  const rail = useRef<ListControls>(null);
  const { items = [], categories, imageURL, sponsored, sponsoredCta } = list;
  const { isBundle, isSaves, isSpark, isFilmed } = traitsOf(list);

  const { focused, isFocused, focus, reset, advance } = useFocusedItem(items);
  /** URL of a trailer that can't be played. The card shows the poster instead, and retries when it is in view again. */
  const [failedUrl, setFailedUrl] = useState('');
  if (!active && failedUrl) setFailedUrl('');
  const url = focused?.kvTrailerUrl;
  const trailer = url && url !== failedUrl ? { ...focused, type: 'item' as const } : undefined;
  const colors = useCardColors(focused?.image ?? imageURL ?? items[0]?.image);
  const video = useCardVideo({
    active,
    hasClip: !!trailer,
    hasGround: playsBehind(!!trailer),
    onView: (view) =>
      VideoPlayerTracking.trackVideoViewTime({ ...view, ...(active && { list }), item: focused, origin }),
  });

  const [category] = categories ?? [];
  useEffect(() => listStore.initializeListsForCategoryIfNeeded(category), [listStore, category]);

  if (!category) return null;

  const claim = () => {
    listEvents.claimedAutolist({ spark: { ...list, club: null }, origin });
    rail.current?.saveList();
  };
  const open = () => (isSpark ? rail.current?.saveList() : openCollection(list, origin));
  const showItem = (item: Item) => {
    if (!isFilmed || isFocused(item)) return void screens.gotoItemDetailTray({ item, origin });
    video.changeClip(!!focused);
    focus(item);
  };
  const followSponsor = () => {
    todayEvents.tappedTodayPromoItemCTA({ item: list as Item, promo: list, origin });
    if (sponsoredCta?.href) void links.open(sponsoredCta.href);
    else pushList(list, origin);
  };
  const expand = () => {
    const currentTime = video.enterFullScreen();
    VideoPlayerTracking.didExpandTodayCardVideoTrailer({ item: focused, origin });
    push('VideoPlayer', { item: focused, origin, currentTime, unmountCallback: video.leaveFullScreen });
  };

  const paddingTop = mediaTop(inset, searchHidden) + (searchHidden ? 0 : BELOW_HEADER);
  const mosaic = Math.min(width - MOSAIC_MARGIN_X, 420, room - paddingTop - MOSAIC_MARGIN_Y);
  const chained = {
    ...video,
    clip: {
      ...video.clip,
      loop: false,
      onEnd: () => (advance() ? video.changeClip(false) : video.clip.ref.current?.seek(0)),
    },
  };

  return (
    <View style={cardStyles.card}>
      {trailer ? (
        <CardGround item={trailer} active={active} video={video} />
      ) : (
        <ListGround active={active} video={video} tint={colors?.ground} />
      )}
      {imageURL && !focused ? <ListCover uri={imageURL} category={category} colors={colors} top={paddingTop} /> : null}
      <View
        style={[styles.media, cardStyles.column, { paddingTop }]}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
      >
        {trailer ? (
          <>
            <CardTrailer
              item={trailer}
              active={active}
              video={chained}
              onExpand={expand}
              onMute={video.toggleMuted}
              onError={() => setFailedUrl(url ?? '')}
              onPress={video.togglePlaying}
            />
            <View style={styles.place}>
              <View style={styles.playing}>
                <Text numberOfLines={2} style={[TextStyles.unlucky, styles.title]}>
                  {'Now Playing:\n'}
                  <Text style={TextStyles.semiBold}>{focused?.title}</Text>
                </Text>
              </View>
            </View>
          </>
        ) : focused ? (
          <View style={styles.wall}>
            <ItemPoster item={focused} width={164} onPress={() => showItem(focused)} />
          </View>
        ) : !imageURL && mosaic > 0 ? (
          <View style={styles.wall}>
            <ItemMosaic items={items} size={mosaic} label="Open the list" onPress={open} />
          </View>
        ) : null}
      </View>
      <CardFoot
        rail={<TodayListActions ref={rail} list={list} isBundle={isBundle} isSaves={isSaves} isSpark={isSpark} />}
      >
        <ListPanel list={list} origin={origin} onOpen={open}>
          <SampleStrip
            items={items}
            count={list.itemsCount}
            category={category}
            isOverview={!focused}
            isFocused={isFocused}
            onItem={showItem}
            onReset={() => {
              reset();
              open();
            }}
            onMore={() => openAllItems(list, origin)}
          />
          {isSpark || sponsored ? (
            <View style={styles.button}>
              {isSpark ? (
                <GrowingButton
                  text={isTaken('spark', list) ? 'View this list' : 'Create this list'}
                  active={active}
                  onPress={claim}
                />
              ) : (
                <GrowingButton
                  text={(sponsoredCta?.href && sponsoredCta.text) || 'See list'}
                  active={active}
                  onPress={followSponsor}
                />
              )}
            </View>
          ) : null}
        </ListPanel>
      </CardFoot>
    </View>
  );
});

const styles = StyleSheet.create({
  media: { flex: 1, pointerEvents: 'box-none' },
  wall: { flex: 1, alignSelf: 'center', justifyContent: 'center' },
  place: { position: 'absolute', left: 106, right: 76, bottom: 25, alignItems: 'flex-start', pointerEvents: 'none' },
  // Keeps the text readable on a light trailer.
  playing: { borderRadius: 8, paddingHorizontal: 8, paddingVertical: 3, backgroundColor: DefaultColors.PITCH_BLACK_50 },
  title: { lineHeight: 18, color: DefaultColors.WHITE },
  button: { marginTop: 14 },
});
