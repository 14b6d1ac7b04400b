import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useReducer, useState } from 'react';
import { StyleSheet, View, Animated, Platform, AppState } from 'react-native';
import { sessionEvents } from '@/analytics/events/sessions';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { invitationLinks } from '@/features/people/invitationLinks';
import { referrals } from '@/features/people/referrals';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/platform/push';
import { afterStart } from '@/session/afterStart';
import { focus } from '@/session/focus';
import { session } from '@/session/session';
import { useTopGround } from '@/ui/theme/barStyle';
import type { TodayStore } from '../TodayStore';
import { CardCarousel } from './carousel/CardCarousel';
import { HomeHeader } from './HomeHeader';
import { NoCards } from './NoCards';
import { useNewsletterQuestion } from './useNewsletterQuestion';

const FADE_MS = 200;

/**
 * Returns whether the card in view may play: only while the app is in the foreground and nothing covers the cards.
 * `onReturn` is called when the app returns to the foreground.
 */
function useMayPlay(onReturn: () => void) {
  const [mayPlay, setMayPlay] = useState(true);
  const uncovered = useRef(true);
  const newest = useRef(onReturn);
  useEffect(() => void (newest.current = onReturn));

  useEffect(() => {
    const subscriptions = [
      AppState.addEventListener('change', (state) => {
        // Ignore "inactive": iPhones report it while Control Center or a notification covers the app, and clips would
        // start over.
        if (state === 'inactive') return;
        const isActive = state === 'active';
        setMayPlay(isActive && uncovered.current);
        if (isActive) newest.current();
      }),
      EventEmitterManager.addListener(null, Constants.VIDEO_CAN_PLAY, ([can]) => {
        uncovered.current = can === 'true';
        if (AppState.currentState !== 'background') setMayPlay(uncovered.current);
      }),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);

  return mayPlay;
}

/** Returns the state of the header, which shows only its tabs while the user moves forward through the cards. */
function useHomeHeader() {
  const [visibility] = useState(() => new Animated.Value(1));
  const [searchHidden, setHidden] = useState(false);
  /**
   * Whether the last press on "Home" in the tab bar showed the header. If so, the next press returns to the first card.
   */
  const shownByPress = useRef(false);

  const change = useCallback(
    (shown: boolean) => {
      const useNativeDriver = Platform.OS !== 'web';
      Animated.timing(visibility, { toValue: shown ? 1 : 0, duration: FADE_MS, useNativeDriver }).start();
      setHidden(!shown);
      if (!shown) shownByPress.current = false;
    },
    [visibility],
  );

  return { visibility, searchHidden, change, shownByPress };
}

/** Navigation events this soon after the last analytics report belong to the same visit and aren't reported again. */
const SAME_VISIT_MS = 1000;

/** Whether the tab is visible. At startup, a screen opened from a link or notification may cover it. */
const isInView = () => focus.tab === 'Today' && focus.index === 0;

/**
 * Reports the card in view when the user opens the tab and after the cards have been reloaded. Swipes are reported
 * separately.
 */
function useCardInView(ready: boolean, count: number) {
  const { todayStore } = useStores();
  const [arrival, arrive] = useReducer((number: number) => number + 1, 1);
  const reported = useRef(0);
  const reportedAt = useRef(-Infinity);

  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, Constants.NAV.GLOBAL_NAV_CHANGE, ([tab]) => {
      if (tab !== 'Today' || performance.now() - reportedAt.current < SAME_VISIT_MS) return;
      todayStore.resetSwipe();
      arrive();
    });
    return () => subscription.remove();
  }, [todayStore]);

  useEffect(() => {
    if (!isInView()) return;
    const isReported = reported.current === arrival;
    if (ready && count && !isReported) {
      reported.current = arrival;
      reportedAt.current = performance.now();
      afterStart(() => {
        if (isInView()) todayStore.trackItem(todayStore.currentFeedIndex);
        else reportedAt.current = -Infinity;
      });
    } else if (!ready && isReported) {
      reported.current = 0;
      todayStore.resetSwipe();
    }
  }, [ready, count, arrival, todayStore]);
}

function openHome(todayStore: TodayStore) {
  const { activeCategoriesDisplay: category, todayOrigin: origin } = todayStore;
  AppSessionManager.initializeSession('Today');
  OnboardingManager.checkHomeIntroStatus();
  afterStart(() => {
    if (isInView()) sessionEvents.initiatedSession({ sessionName: 'Today', category, origin });
    push.cancel();
    // If a friend invited the user, follow that friend now, so that the Friends tab isn't empty when the user opens it.
    void referrals.referralCheck('Today').then(invitationLinks.referralInvitedbyCheck);
    // Load the user's own record, because the response also updates the unread counts.
    UserService.getUserById(session.userId, 'firstName,lastName,profileImageURL', null, () => {});
  });
  // After a failure, the "Try again" button or the next visit reloads the cards.
  if (!todayStore.todayFeedFetched && !todayStore.todayFeedFailed) void todayStore.initialize();
}

export const TodayHome = observer(function TodayHome() {
  useTopGround('dark');
  const { todayStore } = useStores();
  const { activeFeed, activeFeedKeys, todayFeedFetched, todayFeedLogReady } = todayStore;
  const header = useHomeHeader();
  const { change: changeHeader, shownByPress } = header;
  const mayPlay = useMayPlay(() => changeHeader(true));

  useEffect(() => openHome(todayStore), [todayStore]);
  // Show the whole header when the cards reload, because that usually returns the user to the first card.
  useEffect(() => void (todayFeedFetched || changeHeader(true)), [changeHeader, todayFeedFetched]);
  // On each visit, retry what failed to load. Tabs that failed are hidden, so they have no "Try again" button.
  useEffect(() => {
    const retry = ([tab]: [string | undefined]) => tab === 'Today' && todayStore.loadMissing();
    const subscription = EventEmitterManager.addListener(null, Constants.NAV.GLOBAL_NAV_CHANGE, retry);
    return () => subscription.remove();
  }, [todayStore]);
  useNewsletterQuestion();
  useCardInView(todayFeedLogReady, activeFeed.length);

  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, Constants.NAV.TAB_ON_PRESS, ([tab]) => {
      if (tab !== 'Today' || focus.tab !== 'Today') return;
      if (shownByPress.current) todayStore.carouselMoveTop();
      else changeHeader(true);
      shownByPress.current = !shownByPress.current;
    });
    return () => subscription.remove();
  }, [changeHeader, shownByPress, todayStore]);

  const showIndex = (position: number) => {
    changeHeader(position < todayStore.currentFeedIndex || position === 0);
    todayStore.setCurrentFeedIndex(position);
    todayStore.checkForTabChange(activeFeed[position]);
  };

  const isEmpty = todayFeedLogReady && !activeFeed.length;
  const why = isEmpty ? 'empty' : todayStore.todayFeedFailed ? 'failed' : 'loading';

  return (
    <View style={styles.page}>
      {/* Rendered first, so that it comes first in tab order. */}
      <HomeHeader visibility={header.visibility} hidden={header.searchHidden} />
      {todayFeedFetched && !isEmpty ? (
        <CardCarousel
          ref={todayStore.setCarouselRef}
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
