import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { walkthroughs } from '@/features/onboarding/walkthroughs';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import type { LiveEventStore } from '../LiveEventStore';

/** How long the recording notice is displayed. The microphone tip is delayed by the same amount. */
const SETTLE_MS = 3000;
const JOIN_INTERVAL_MS = 10_000;
const TIP_DELAY_MS = 5000;

/** Displays the tips: first the one about attachments, then the one about the microphone. */
function useTips({ current, stage, call }: LiveEventStore, isOpen: boolean, navigation: ScreenProps['navigation']) {
  const { hasSeenFeaturedAttachmentsWalkthrough: hasSeen, isOnCall } = call;
  const { isMuted } = stage;
  const { role } = current;
  useEffect(() => {
    if (!isOpen || hasSeen) return undefined;
    const timer = setTimeout(() => {
      if (!navigation.isFocused()) return;
      walkthroughs.triggerEventAttachmentsWalkthrough();
      call.setHasSeenFeaturedAttachmentsWalkthrough(true);
    }, TIP_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isOpen, hasSeen, navigation, call]);
  useEffect(() => {
    if (!isOpen || !hasSeen || !isOnCall || !isMuted || role !== 'speaker') return undefined;
    const timer = setTimeout(() => navigation.isFocused() && walkthroughs.checkEventWalkthroughStatus(), SETTLE_MS);
    return () => clearTimeout(timer);
  }, [isOpen, hasSeen, isOnCall, isMuted, role, navigation]);
}

/** Joins the screen's event, and closes the screen once the user has left the event. */
export function useRoom({ navigation, route }: ScreenProps<'LiveEventDetail'>) {
  const { liveEventStore } = useStores();
  const { current, call, chat } = liveEventStore;
  const { clubEvent, club } = route.params ?? {};
  const id = clubEvent?._id;
  const isIn = current.isIn(id);
  const [isChatOpen, setChatOpen] = useState(false);

  /** Id of the event that the user joined on this screen. Stays set after the user has left the event. */
  const wasIn = useRef<string>(undefined);
  const join = useStable(() => {
    // After the user has left, the screen takes a moment to close. It must not join again in the meantime.
    if (clubEvent && wasIn.current !== id) void call.joinEvent({ clubEvent, club });
  });
  useEffect(() => {
    chat.setActiveTab('CHAT');
    join();
    // Retry, so that users who arrive early join as soon as the event opens.
    const timer = setInterval(join, JOIN_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [id, join, chat]);

  useEffect(() => {
    if (isIn) wasIn.current = id;
    else if (wasIn.current && wasIn.current === id) closeSelf({ navigation, route });
  }, [isIn, id, navigation, route]);

  /**
   * Collapses the chat if it is expanded, otherwise closes the screen. The call continues, and `LiveEventStatus` links
   * back to the room.
   */
  const leaveScreen = useStable(() => {
    if (!isChatOpen) return closeSelf({ navigation, route });
    // Dismiss the keyboard to unfocus the field. If it stayed focused, tapping it again wouldn't expand the chat.
    Keyboard.dismiss();
    setChatOpen(false);
  });
  useBack(leaveScreen);
  useEffect(() => {
    const { TOGGLE_CLUB_EVENT } = Constants.CLUB_EVENTS;
    const subscription = EventEmitterManager.addListener(null, TOGGLE_CLUB_EVENT, () =>
      closeSelf({ navigation, route }),
    );
    return () => subscription.remove();
  }, [navigation, route]);

  useEffect(() => {
    const look = (isViewing: boolean) => () => call.setViewingEventDetail(isViewing);
    if (navigation.isFocused()) look(true)();
    const subscriptions = [navigation.addListener('focus', look(true)), navigation.addListener('blur', look(false))];
    return () => {
      subscriptions.forEach((unsubscribe) => unsubscribe());
      look(false)();
    };
  }, [navigation, call]);

  useEffect(() => {
    if (!isIn || !call.joiningMessage) return undefined;
    const timer = setTimeout(() => call.setJoiningMessage(false), SETTLE_MS);
    return () => clearTimeout(timer);
  }, [isIn, call, call.joiningMessage]);

  const isLoading = isIn && (!call.isSettled || (current.isEventLive && call.joiningMessage));
  // Don't show tips while the chat is expanded, because they would hide the keyboard.
  useTips(liveEventStore, isIn && !isLoading && !current.isInWaitingRoom && !isChatOpen, navigation);

  return {
    /** The current record of the event if the user has joined it, otherwise the copy in the route's parameters. */
    event: isIn ? current.clubEvent : clubEvent,
    club: isIn ? current.club : club,
    isIn,
    isLoading,
    isChatOpen,
    setChatOpen,
    leaveScreen,
  };
}
export type Room = ReturnType<typeof useRoom>;
