import type { Banner } from '@/core/models/NotificationEvent';
import { clipboard } from '@/platform/clipboard';
import { dialogs } from '@/platform/dialogs';
import { overlays } from './overlays';

/** Displays text that couldn't be shared or copied, with a button to copy it. */
export function showText(text: string, title = 'This could not be copied') {
  const retry = async () => {
    if (await clipboard.copy(text)) overlays.showTodayToast({ message: 'Copied to the clipboard', type: 'Share' });
    else dialogs.alert(title, text);
  };
  dialogs.alert(title, text, [
    { text: 'Copy', onPress: () => void retry() },
    { text: 'Close', style: 'cancel' },
  ]);
}

/** Copies text and confirms it with a banner. If copying fails, shows the text. */
export async function copyText(text: string, description: Banner['description']) {
  const isCopied = await clipboard.copy(text);
  if (isCopied) overlays.showBanner({ title: 'Copied to Clipboard', description });
  else showText(text);
  return isCopied;
}

/**
 * Shows a toast with a button to copy the text, in case no messaging or email app has opened. Browsers don't report
 * whether one has.
 */
export const offerCopy = (text: string, kind: 'message' | 'number' | 'address') =>
  overlays.showTodayToast({
    message: 'Nothing opened?',
    actionText: `Copy the ${kind}`,
    action: () => void copyText(text, `The ${kind} can now be pasted`),
  });
