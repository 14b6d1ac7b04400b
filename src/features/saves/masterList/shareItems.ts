import { feedEvents } from '@/analytics/events/feeds';
import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import { messageOf } from '@/core/messageOf';
import { nameOf } from '@/core/nameOf';
import type { Failure, Item } from '@/core/types';
import { openRichSheet } from '@/features/sharing/richSheet';
import { openSystemSheet } from '@/features/sharing/systemSheet';
import { createScreenCheck } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { session } from '@/session/session';

interface Shared {
  items: readonly Item[];
  title: string;
  category: string;
  origin: string;
}

export async function shareItems({ items, title, category, origin }: Shared) {
  if (!items.length) return overlays.simpleAlert('Nothing to share', 'There are no titles here right now.');
  const isScreenplay = category === 'Screenplay';
  const bundleTitle = `${nameOf(session.user, 'A friend')}'s '${title}' ${isScreenplay ? 'Shows and Movies' : category}`;
  const isSameScreen = createScreenCheck();
  try {
    const key = await ItemService.createShareKeyForItems([...items], bundleTitle);
    if (!isSameScreen()) return;
    const site = isScreenplay ? Constants.KORVANTA_TV_APP_URL : Constants.KORVANTA_APP_URL;
    const shareUrl = `${site}bundles/${key}`;
    const text = {
      message: `Hey there! Check out my list on Korvanta. \n${shareUrl}`,
      subject: 'I just sent you a Korvanta list!',
    };
    await openRichSheet(
      { origin, share: { title: 'Share invite link' }, text: { ...text, type: 'link', shareUrl } },
      () =>
        openSystemSheet(text, (shared) => {
          if (shared !== undefined) feedEvents.sharedBundle({ title: bundleTitle, category, origin: 'My Stuff' });
        }),
    );
  } catch (error) {
    overlays.simpleAlert('Oops!', messageOf(error as Failure, 'This list could not be shared. Please try again.'));
  }
}
