import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { listEvents } from '@/analytics/events/lists';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { messageOf } from '@/core/messageOf';
import type { List } from '@/core/types';
import { useStable } from '@/core/useStable';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { useScrollToCommented } from '@/features/comments/components/useScrollToCommented';
import { PostOwnerTitle } from '@/features/people/components/PostOwner';
import { closeSelf } from '@/nav/closeSelf';
import { useBack } from '@/nav/useBack';
import { Gradient } from '@/platform/Gradient';
import { windowEdges } from '@/platform/WindowEdges';
import { ListWithAdverts, placeInList } from '@/ui/adverts/ListWithAdverts';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { BarButton } from '@/ui/kit/page/BarButton';
import { FloatingButton } from '@/ui/kit/page/FloatingButton';
import { PageBar } from '@/ui/kit/page/PageBar';
import { PageLoading } from '@/ui/kit/page/PageLoading';
import { TwoListPage } from '@/ui/kit/page/TwoListPage';
import { useHeight } from '@/ui/kit/page/useHeight';
import { useHeaderColors } from '@/ui/theme/headerColors';
import { DefaultColors } from '@/ui/theme/palettes';
import { ListCover } from '../components/ListCover';
import { ListHeader } from './ListHeader';
import { ListPlaceholder } from './ListPlaceholder';
import { commentRows, EmptyList, PictureNote, useListRows } from './listRows';
import { LiveRatings } from './LiveRatings';
import { useLinkedComment } from './useLinkedComment';
import { useListLabels } from './useListLabels';
import {
  ITEMS_PER_ADVERT,
  useCover,
  useListPage,
  useWholeList,
  type ListPageProps,
  type WholeList,
} from './useListPage';

const COMPOSE_EVENT = 'listComposeEvent';
const CLOSE_EVENT = 'closeListComposeEvent';
const BAR_HEIGHT = Constants.STATUS_BAR_HEIGHT + 44;
const TABS_HEIGHT = 48;
const MIN_HEADER_HEIGHT = 432 + Constants.STATUS_BAR_HEIGHT + TABS_HEIGHT;

/** Renders the available data immediately, while the rest is loading. */
export const ListDetail = observer(function ListDetail(props: ListPageProps) {
  const { navigation, route } = props;
  const whole = useWholeList(route.params);
  const { known, isWhole, feed, id } = whole;
  if (!known || (!isWhole && !known.title)) {
    const trouble = feed.error ? messageOf(feed.error, 'It could not be loaded.') : undefined;
    const back = () => closeSelf({ navigation, route });
    return (
      <PageLoading title="This list can’t be shown" trouble={trouble} onRetry={feed.retry} onBack={back}>
        <ListPlaceholder headerHeight={MIN_HEADER_HEIGHT} />
      </PageLoading>
    );
  }
  return <Page key={id} {...props} list={known} whole={whole} />;
});

export default Object.assign(ListDetail, { navigationOptions: { headerShown: false } });

const closeComposer = () => EventEmitterManager.emit(null, CLOSE_EVENT);

const Page = observer(function Page({ whole, ...props }: ListPageProps & { list: List; whole: WholeList }) {
  const { navigation, route } = props;
  const { coverImage, activeTab } = route.params ?? {};
  const page = useListPage(props.list, whole, props);
  const { shown, items, origin } = page;
  const { list, categories } = shown;
  const [tab, setTab] = useState(0);
  const [hasComments, setHasComments] = useState(false);
  const [isComposing, setComposing] = useState(false);
  const { height: content, measured } = useHeight();

  const change = (next: number) => {
    if (next === tab) return;
    if (next) listEvents.viewedListComments({ list });
    setHasComments(true);
    setTab(next);
  };
  const linked = useLinkedComment(list, whole.isWhole, route.params?.commentId);
  const wantsComments = !list.live && (activeTab === 'Comments' || route.name === 'ListComments' || !!linked);
  const showComments = useStable(() => change(1));
  // Also runs when a page that is already open gets new parameters.
  useEffect(() => void (wantsComments && showComments()), [wantsComments, route.params, showComments]);

  const cover = useCover(shown, coverImage);
  const colors = useHeaderColors(cover);
  const tint = cover && colors ? colors.tintColor : DefaultColors.WHITE;
  const rows = useListRows(list, { composeEventName: COMPOSE_EVENT, origin, showCommentId: linked?.commentId });
  const labels = useListLabels(list);

  const leave = () => closeSelf({ navigation, route });
  // From the comments, Back returns to the items, unless the page was opened at its comments.
  const hasLeftItems = tab > 0 && !wantsComments;
  useBack(() => change(0), hasLeftItems && !isComposing);
  useEffect(() => navigation.addListener('blur', closeComposer), [navigation]);
  // If the page was opened at a comment, the item with that comment comes first.
  const others = linked?.item ? items.rows.filter((one) => one !== linked.item) : items.rows;
  const commented = [...(linked?.item ? [linked.item] : []), ...commentRows(others)];
  // A live list has no Comments tab, because each item shows its own comments. So put the item with the linked comment
  // first here.
  const first = list.live && linked?.item ? linked.item : items.rows.find(({ _id }) => _id === route.params?.itemId);
  const itemRows = first ? [first, ...items.rows.filter((one) => one !== first)] : items.rows;
  const keepInView = useScrollToCommented(COMPOSE_EVENT, tab, ({ item }) => {
    const index = item ? (tab ? commented : itemRows).findIndex(({ _id }) => _id === item._id) : -1;
    return tab || index < 0 ? index : placeInList(index, ITEMS_PER_ADVERT);
  });

  const bar = (
    <PageBar tint={tint} onBack={() => (hasLeftItems ? change(0) : leave())}>
      <BarButton label="Share" icon={ZephrinImages.ShareIcon} tint={tint} onPress={page.share} />
      <BarButton label="More" icon={ZephrinImages.OverflowMenuIcon} tint={tint} onPress={page.showOptions} />
    </PageBar>
  );
  const gradient = DefaultColors.getAskGradientFromId(list._id);
  const ground =
    cover && colors ? (
      <ListCover picture={cover} isBlurred={['Books', 'Podcasts'].includes(categories[0] ?? '')} colors={colors} />
    ) : (
      <Gradient
        colors={gradient as readonly [string, string]}
        locations={gradient.length === 3 ? [0.33, 0.66, 1] : [0.5, 1]}
        start={{ x: 0.4, y: 0 }}
        end={{ x: 0.6, y: 1.1 }}
        style={StyleSheet.absoluteFill}
      />
    );
  const tabs = [
    { label: labels[0], rows: itemRows, row: rows.item, name: 'Items' },
    ...(list.live ? [] : [{ label: labels[1], rows: commented, row: rows.commented, name: 'Comments' }]),
  ];

  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE_EVENT}
      closeEvent={CLOSE_EVENT}
      origin={origin}
      onComposeChange={setComposing}
    >
      <TwoListPage
        active={tab}
        onChange={change}
        action={page.add && !tab && !isComposing ? <FloatingButton text="Add to list" onPress={page.add} /> : null}
        headerHeight={Math.max(MIN_HEADER_HEIGHT, BAR_HEIGHT + content + TABS_HEIGHT)}
        background={ground}
        header={
          <View style={styles.header} {...measured}>
            <ListHeader page={page} tint={tint} />
          </View>
        }
        foot={list.live ? <LiveRatings votes={page.votes} /> : null}
        title={list.live ? null : <PostOwnerTitle owner={shown.owner} tint={tint} />}
        bar={bar}
        tabs={tabs.map(({ label, name, ...tabRows }, index) => ({
          label,
          list: ({ contentContainerStyle, ref, ...place }) =>
            index && !hasComments ? (
              <View />
            ) : (
              <ListWithAdverts
                adverts={index ? undefined : page.adverts}
                {...place}
                ref={(view) => {
                  ref(view);
                  keepInView(index, view);
                }}
                feed={{ ...items, rows: tabRows.rows }}
                row={tabRows.row}
                label={name}
                empty={<EmptyList page={page} />}
                placeholder={200}
                fixed
                footer={<PictureNote page={page} />}
                onScrollBeginDrag={closeComposer}
                contentContainerStyle={[contentContainerStyle, styles.list]}
              />
            ),
        }))}
      />
    </CommentScreenWrapper>
  );
});

const styles = StyleSheet.create({
  header: { flexGrow: 1, pointerEvents: 'box-none' },
  list: { paddingBottom: 80 + windowEdges.bottom },
});
