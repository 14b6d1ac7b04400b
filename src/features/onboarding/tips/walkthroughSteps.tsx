import { Dimensions } from 'react-native';
import { TODAY_EVENTS } from '@/core/constants/appEvents';
import { ONBOARDING_EVENTS } from '@/core/constants/domainEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { walkthrough, type TooltipSettings, type WalkthroughStep } from '@/platform/walkthrough';
import { stageFlags } from '@/session/stages/stageFlags';
import { DefaultColors } from '@/ui/theme/palettes';
import { WalkthroughStyles } from '@/ui/theme/walkthroughStyles';
import { WalkthroughOverlay, type Tip } from './WalkthroughOverlay';

const { defaultTooltip, computeLeftPosition } = WalkthroughStyles;
const WIDTH = Dimensions.get('window').width;
const READY = ONBOARDING_EVENTS.WALKTHROUGH_TRANSITION_READY;
/** Gives the tip time to disappear before the card's action buttons expand. */
const EXPAND_DELAY_MS = 300;

export const makeTooltipContent = (tip: Tip) => (
  <WalkthroughOverlay walkthroughProps={tip} onNext={walkthrough.goTo} onExit={walkthrough.end} />
);

type Where = Pick<WalkthroughStep, 'placement' | 'waitFor'> & { tooltip?: TooltipSettings };

const step = (tip: Tip, { tooltip = {}, ...where }: Where = {}): WalkthroughStep => ({
  ...where,
  id: tip.id,
  content: makeTooltipContent({ continueOnBackgroundTouch: true, ...tip }),
  tooltip: {
    ...defaultTooltip,
    ...tooltip,
    contentStyle: { ...defaultTooltip.contentStyle, ...tooltip.contentStyle },
  },
});

const moved = (left: number): Where => ({ tooltip: { contentStyle: { left } } });

export const AskShareWalkthrough = [
  step(
    {
      id: 'onboarding.ask.share',
      headline: 'Share with your friends!',
      onPressed: stageFlags.setAskShareStatusComplete,
    },
    { placement: 'bottom' },
  ),
];

export const AskCardWalkthrough = [
  step({
    id: 'onboarding.today.ask.HiddenGem',
    headline: 'Find a hidden gem!',
    text: 'Browse suggestions or help someone out by adding a favorite',
    onPressed: stageFlags.setAskCardWalkthroughStatusComplete,
    isOnToday: true,
  }),
];

export const TodayCardWalkthrough = [
  step(
    {
      id: 'onboarding.today.swipeleft',
      headline: 'Swipe left to skip an item',
      nextElement: 'onboarding.today.checkmark',
      isOnToday: true,
    },
    { placement: 'center' },
  ),
  step(
    {
      id: 'onboarding.today.checkmark',
      headline: "Tap the checkmark to mark items you've seen or read",
      nextElement: 'onboarding.today.rate',
      onPressed: () =>
        void setTimeout(() => EventEmitterManager.emit(null, TODAY_EVENTS.EXPAND_ITEM_ACTIONS), EXPAND_DELAY_MS),
      isOnToday: true,
    },
    moved(computeLeftPosition(WIDTH / 4 + 30, 'center')),
  ),
  step(
    {
      id: 'onboarding.today.rate',
      headline: 'Rate items to tune your tastes',
      nextElement: 'onboarding.today.save',
      onPressed: () => EventEmitterManager.emit(null, TODAY_EVENTS.CLOSE_ITEM_ACTIONS),
      isOnToday: true,
    },
    { waitFor: READY, tooltip: { childContentSpacing: 20 } },
  ),
  step(
    {
      id: 'onboarding.today.save',
      headline: 'Save your interests to find them later',
      onPressed: stageFlags.setTodayCardWalkthroughStatusComplete,
      isOnToday: true,
    },
    { waitFor: READY, ...moved(computeLeftPosition((3 * WIDTH) / 4 - 30, 'center')) },
  ),
];

export const EventAttachmentsWalkthrough = [
  step(
    { id: 'community.event.attachments', text: "Check out this event's featured attachments!" },
    { placement: 'top', ...moved(-30) },
  ),
];

export const EventWalkthrough = [
  step(
    {
      id: 'community.event',
      headline: "You're a speaker!",
      text: 'Tap here to start talking',
      onPressed: stageFlags.setEventWalkthroughComplete,
    },
    { placement: 'top', ...moved(-40) },
  ),
];

export const EventMicLiveWalkthrough = [
  step(
    {
      id: 'community.event.micLive',
      headline: 'Your mic is live!',
      text: 'Be kind and civil',
      onPressed: stageFlags.setEventMicLiveWalkthroughComplete,
    },
    { placement: 'top' },
  ),
];

export const PrivateGroupSettingsWalkthrough = [
  step(
    {
      id: 'privategroups.settings.edit',
      headline: 'Edit Group Settings',
      text: "Easily update your group's name, background and more.",
      textColor: DefaultColors['2C2C2E'],
      onPressed: stageFlags.setPrivateGroupSettingsWalkthroughComplete,
    },
    {
      placement: 'bottom',
      tooltip: {
        contentStyle: { left: -5, backgroundColor: DefaultColors.WHITE },
        showChildInTooltip: true,
        backgroundColor: DefaultColors.BLACK_40,
      },
    },
  ),
];
