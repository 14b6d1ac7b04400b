import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStores } from '@/features/stores/StoreContext';
import { focus } from '@/session/focus';
import type { CarouselRef } from '../store/Carousel';
import { CardCarousel } from './carousel/CardCarousel';
import { HomeHeader } from './HomeHeader';
import { NoCards } from './NoCards';
import { openHome } from './openHome';
import { useFirstCard } from './useFirstCard';
import { useHomeHeader } from './useHomeHeader';
import { useMayPlay } from './useMayPlay';

/** The first tab: the day's cards, one a screen. It is dark in every theme. */
export const TodayHome = observer(function TodayHome() {
  const { todayStore } = useStores();
  const { activeFeed, activeFeedKeys, activeCategoriesDisplay, todayFeedFetched, todayFeedLogReady } = todayStore;
  const header = useHomeHeader();
  const { change: changeHeader, shownByPress } = header;
  const mayPlay = useMayPlay(() => changeHeader(true));
  const carousel = useRef<CarouselRef>(null);

  useEffect(() => openHome(todayStore), [todayStore]);
  useFirstCard(todayFeedLogReady, activeFeed.length);

  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, Constants.NAV.TAB_ON_PRESS, ([tab]) => {
      if (tab !== 'Today' || focus.tab !== 'Today') return;
      if (shownByPress.current) todayStore.carouselMoveTop();
      else changeHeader(true);
      shownByPress.current = !shownByPress.current;
    });
    return () => subscription.remove();
  }, [changeHeader, shownByPress, todayStore]);

  useEffect(() => carousel.current?.snapToItem(0, false), [activeCategoriesDisplay]);

  const attach = useCallback(
    (view: CarouselRef | null) => {
      carousel.current = view;
      todayStore.setCarouselRef(view);
    },
    [todayStore],
  );

  const showIndex = (position: number) => {
    changeHeader(position < todayStore.currentFeedIndex || position === 0);
    todayStore.setCurrentFeedIndex(position);
    todayStore.checkForTabChange(activeFeed[position]);
  };

  const isEmpty = todayFeedLogReady && !activeFeed.length;
  const why = isEmpty ? 'empty' : todayStore.todayFeedFailed ? 'failed' : 'loading';

  return (
    <View style={styles.page}>
      {/* First, since a keyboard takes things in the order of the page. */}
      <HomeHeader visibility={header.visibility} hidden={header.searchHidden} />
      {todayFeedFetched && !isEmpty ? (
        <CardCarousel
          ref={attach}
          cards={activeFeed}
          keys={activeFeedKeys}
          position={todayStore.currentFeedIndex}
          active={mayPlay}
          searchHidden={header.searchHidden}
          onIndex={showIndex}
          onSnap={todayStore.trackItem}
        />
      ) : (
        <NoCards why={why} onRetry={() => void todayStore.initialize()} />
      )}
    </View>
  );
});

export default TodayHome;

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'black', overflow: 'hidden' } });
