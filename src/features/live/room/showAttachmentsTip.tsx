import { Device } from '@/core/Device';
import { promptQueue } from '@/nav/promptQueue';
import { walkthrough } from '@/platform/walkthrough';
import { WalkthroughOverlay } from '@/ui/kit/WalkthroughOverlay';
import { WalkthroughStyles } from '@/ui/theme/walkthroughStyles';

/** The tab that the tip points at. */
export const ATTACHMENTS_TAB = 'community.event.attachments';

/** Points at what the event is about, unless another prompt is due. */
export function showAttachmentsTip() {
  if (Device.isShortDevice() || !promptQueue.isFree()) return;
  const { defaultTooltip } = WalkthroughStyles;
  walkthrough.start([
    {
      id: ATTACHMENTS_TAB,
      placement: 'top',
      content: <WalkthroughOverlay id={ATTACHMENTS_TAB} text="Check out this event's featured attachments!" />,
      tooltip: { ...defaultTooltip, contentStyle: { ...defaultTooltip.contentStyle, left: -30 } },
    },
  ]);
}
