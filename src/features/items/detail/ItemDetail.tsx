import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState, type RefObject } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View, type ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { messageOf } from '@/core/messageOf';
import { useStable } from '@/core/useStable';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { itemSharing } from '@/features/sharing/itemSharing';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { useWentBack } from '@/nav/useWentBack';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { Loader } from '@/ui/kit/Loader';
import { PageLoading } from '@/ui/kit/page/PageLoading';
import { useCollapse } from '@/ui/kit/page/useCollapse';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { useItemDetails } from '../useItemDetails';
import { HeaderBar, PictureHeader, STRIP_HEIGHT } from './page/PictureHeader';
import { Sections } from './page/Sections';
import { HeaderText } from './sections/HeaderText';
import { kindOf } from './sections/kinds';
import { useOwnItem } from './useOwnItem';
import { useVisitReport } from './useVisitReport';

type Props = ScreenProps<'ItemDetail'>;

const COMPOSE_EVENT = 'itemComposeEvent';
const CLOSE_EVENT = 'closeItemComposeEvent';
const BAR_HEIGHT = 44;
/**
 * Minimum header height for movies and shows. Also used if the page opens without the item's record, for example from a
 * link.
 */
const MIN_TALL_HEADER_HEIGHT = 352;
const MIN_HEADER_HEIGHT = 272;
/**
 * Space between the header and a section that the page has scrolled to. Together with the header's transparent strip,
 * it is 50 points high.
 */
const SECTION_OFFSET = 50 - STRIP_HEIGHT;
/** How long the page keeps a section in view after scrolling to it, because sections above may still be loading. */
const FOLLOW_MS = 3000;
/** Bottom padding while the user writes a comment, so that its section can scroll above the composer. */
const COMPOSER_SPACE = 500;

export const ItemDetail = observer(function ItemDetail({ navigation, route }: Props) {
  const { Colors } = useTheme().Theme;
  const window = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const details = useItemDetails(route.params);
  const { item, category, origin } = details;
  const own = useOwnItem(item);
  useVisitReport(details, route.params);

  const offersLists = route.params?.action === 'addToList' && details.hasLoaded && details.isThere;
  const offerLists = useStable(() => push('AddToListModal', { item: own, origin }));
  useEffect(() => {
    if (offersLists) offerLists();
  }, [offersLists, offerLists]);

  const opened = route.params?.item?.categories?.[0];
  const isTall = !opened || ['Movies', 'Shows'].includes(opened);
  const rest = Constants.STATUS_BAR_HEIGHT + BAR_HEIGHT + STRIP_HEIGHT;
  const collapse = useCollapse(0, 1, {
    minHeight: (isTall ? MIN_TALL_HEADER_HEIGHT : MIN_HEADER_HEIGHT) + STRIP_HEIGHT,
    rest,
  });
  const { onScroll, scrollEventThrottle, ref: attach } = collapse.lists[0]!.props;
  const scroll = useRef<ScrollView>(null);
  useEffect(() => {
    attach({
      getScrollResponder: () => scroll.current as never,
      scrollToOffset: ({ offset, animated }) => scroll.current?.scrollTo({ y: offset, animated: !!animated }),
    });
  }, [attach]);
  const column = useRef<View>(null);
  const followed = useRef<{ section: RefObject<View | null>; until: number }>(undefined);
  const follow = () => {
    const { section, until = 0 } = followed.current ?? {};
    if (Date.now() > until) return;
    column.current?.measureInWindow((_x, top) =>
      section?.current?.measureInWindow((_left, y) =>
        scroll.current?.scrollTo({ y: y - top + collapse.distance - SECTION_OFFSET }),
      ),
    );
  };
  const scrollTo = (section: RefObject<View | null>) => {
    followed.current = { section, until: Date.now() + FOLLOW_MS };
    follow();
  };
  const toTop = () => {
    followed.current = undefined;
    scroll.current?.scrollTo({ y: 0 });
  };
  const [isComposing, setComposing] = useState(false);

  const back = () => closeSelf({ navigation, route });
  useWentBack({ navigation, route }, route.params?.onBack);

  if (!details.isThere) {
    const trouble = details.error ? messageOf(details.error, 'It could not be loaded.') : undefined;
    return (
      <PageLoading title="This title can’t be shown" trouble={trouble} onRetry={details.retry} onBack={back}>
        <Loader />
      </PageLoading>
    );
  }

  const { Header, isCentered } = kindOf(category);
  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE_EVENT}
      closeEvent={CLOSE_EVENT}
      origin={origin}
      onComposeChange={setComposing}
      style={{ backgroundColor: Colors.WHITE }}
    >
      {/* Keyboard focus follows the order of these elements: header bar, picture, content. */}
      <HeaderBar
        title={item.title}
        titleStyle={collapse.title}
        onBack={back}
        onTitle={toTop}
        onShare={() => itemSharing.showItemSharePreviewTray({ item: own, origin, extraProps: {} })}
      />
      <PictureHeader item={item} category={category} isCentered={isCentered} collapse={collapse} onFocus={toTop}>
        <ErrorBoundary
          of={item}
          fallback={<HeaderText title={item.title} kind={category} tintColor={DefaultColors.WHITE} />}
        >
          <Header data={item} tintColor={DefaultColors.WHITE} />
        </ErrorBoundary>
      </PictureHeader>
      <Animated.ScrollView
        ref={scroll}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={scrollEventThrottle}
        onScroll={onScroll}
        onScrollBeginDrag={() => {
          followed.current = undefined;
          EventEmitterManager.emit(null, CLOSE_EVENT);
        }}
        onContentSizeChange={follow}
        contentContainerStyle={{
          minHeight: window.height + collapse.distance,
          paddingTop: collapse.height,
          paddingBottom: isComposing ? COMPOSER_SPACE : bottom + 48,
        }}
      >
        <View ref={column} style={styles.column}>
          <Sections details={details} own={own} fromCreate={route.params?.fromCreate} scrollTo={scrollTo} />
        </View>
      </Animated.ScrollView>
    </CommentScreenWrapper>
  );
});

export default Object.assign(ItemDetail, { navigationOptions: { headerShown: false } });

const styles = StyleSheet.create({
  column: Columns.grid,
});
