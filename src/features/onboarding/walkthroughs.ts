import { Device } from '@/core/Device';
import { navigationRef } from '@/nav/navigationRef';
import type { RouteName } from '@/nav/params';
import { promptQueue } from '@/nav/promptQueue';
import { isAnchored, walkthrough, type WalkthroughStep } from '@/platform/walkthrough';
import { stageFlags } from '@/session/stages/stageFlags';
import { stageList } from '@/session/stages/stageList';
import { STAGES } from '@/session/stages/stages';
import {
  AskCardWalkthrough,
  AskShareWalkthrough,
  EventAttachmentsWalkthrough,
  EventMicLiveWalkthrough,
  EventWalkthrough,
  makeTooltipContent,
  PrivateGroupSettingsWalkthrough,
  TodayCardWalkthrough,
} from './tips/walkthroughSteps';

/** Returns a function that offers tips, unless the user has seen them or another prompt is open or queued. */
const offer = (isDone: () => boolean, steps: WalkthroughStep[]) => () => {
  if (promptQueue.isFree() && !isDone()) promptQueue.startWalkthrough(steps);
};

/**
 * Like `offer`, but instead of skipping the tips, waits until other prompts are closed and `page` is the current
 * screen.
 */
const offerInTurn = (page: RouteName, isDone: () => boolean, steps: WalkthroughStep[]) => () => {
  if (isDone()) return;
  promptQueue.startWalkthroughInTurn(steps, {
    isDue: () => isAnchored(steps[0]!.id) && !isDone(),
    isUntimely: () => (navigationRef.getCurrentRoute()?.name ?? page) !== page,
  });
};

const explain = (stage: string) => () => {
  if (!stageList.isComplete(stage)) promptQueue.showTutorial(stage);
};

export const walkthroughs = {
  checkAskShareStatus: offerInTurn(
    'AskDetail',
    () => stageList.isComplete(STAGES.STAGE_ASK_SHARE),
    AskShareWalkthrough,
  ),
  checkAskCardWalkthroughStatus: offer(stageFlags.isAskCardWalkthroughComplete, AskCardWalkthrough),
  checkTodayCardWalkthroughStatus: offer(stageFlags.isTodayCardWalkthroughComplete, TodayCardWalkthrough),
  checkEventWalkthroughStatus: offerInTurn('LiveEventDetail', stageFlags.isEventWalkthroughComplete, EventWalkthrough),
  checkEventMicLiveWalkthroughStatus: offerInTurn(
    'LiveEventDetail',
    stageFlags.isEventMicLiveWalkthroughComplete,
    EventMicLiveWalkthrough,
  ),
  checkPrivateGroupSettingWalkthroughStatus: offer(
    stageFlags.isPrivateGroupSettingWalkthroughComplete,
    PrivateGroupSettingsWalkthrough,
  ),
  /**
   * The caller checks whether the user has seen this tip. Skipped on short screens, where it would cover the
   * attachments.
   */
  triggerEventAttachmentsWalkthrough: offerInTurn('LiveEventDetail', Device.isShortDevice, EventAttachmentsWalkthrough),

  checkCreateAskStatus: explain(STAGES.STAGE_CREATE_ASK),
  checkAskStatus: explain(STAGES.STAGE_ASK),

  exitCurrentWalkthrough: walkthrough.end,
  breakTodayCardWalkthrough: walkthrough.end,
  makeTooltipContent,
};
