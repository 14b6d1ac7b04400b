import { Device } from '@/core/Device';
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

/** Offers tips that the user hasn't been through, unless another prompt is about to come or there. */
const offer = (isDone: () => boolean, steps: WalkthroughStep[]) => () => {
  if (promptQueue.isFree() && !isDone()) promptQueue.startWalkthrough(steps);
};

/** The same for what happens once: the tips wait until the user is done with what is there. */
const offerInTurn = (isDone: () => boolean, steps: WalkthroughStep[]) => () => {
  if (!isDone()) promptQueue.startWalkthroughInTurn(steps, () => isAnchored(steps[0]!.id) && !isDone());
};

const explain = (stage: string) => () => {
  if (!stageList.isComplete(stage)) promptQueue.showTutorial(stage);
};

/** The moments at which elements of a page are explained, each once. */
export const walkthroughs = {
  checkAskShareStatus: offerInTurn(() => stageList.isComplete(STAGES.STAGE_ASK_SHARE), AskShareWalkthrough),
  checkAskCardWalkthroughStatus: offer(stageFlags.isAskCardWalkthroughComplete, AskCardWalkthrough),
  checkTodayCardWalkthroughStatus: offer(stageFlags.isTodayCardWalkthroughComplete, TodayCardWalkthrough),
  checkEventWalkthroughStatus: offerInTurn(stageFlags.isEventWalkthroughComplete, EventWalkthrough),
  checkEventMicLiveWalkthroughStatus: offerInTurn(
    stageFlags.isEventMicLiveWalkthroughComplete,
    EventMicLiveWalkthrough,
  ),
  checkPrivateGroupSettingWalkthroughStatus: offer(
    stageFlags.isPrivateGroupSettingWalkthroughComplete,
    PrivateGroupSettingsWalkthrough,
  ),
  /** Who has seen these is known to the event's store. In a low window the tip would cover them. */
  triggerEventAttachmentsWalkthrough: offerInTurn(Device.isShortDevice, EventAttachmentsWalkthrough),

  checkCreateAskStatus: explain(STAGES.STAGE_CREATE_ASK),
  checkAskStatus: explain(STAGES.STAGE_ASK),

  exitCurrentWalkthrough: walkthrough.end,
  breakTodayCardWalkthrough: walkthrough.end,
  makeTooltipContent,
};
