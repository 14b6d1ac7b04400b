import { Platform } from 'react-native';
import { Device } from '@/core/Device';
import { offerCopy } from '@/nav/copyText';
import { otherApps } from '@/platform/otherApps';
import { textOf, type ShareRequest } from './request';
import { ensureWanted, opened, routine, triggerGroupShareImageGeneration } from './routine';

/** Opens a new text message. `shareUrl` is its whole text, not only the link. */
export const shareTextToSMS = ({ shareUrl }: { shareUrl: string }) =>
  otherApps.open(`sms:${Device.isAndroid() ? '?' : '?&'}body=${encodeURIComponent(shareUrl)}`);

/** Returns the text to send. For items and lists, this is only the link. */
async function messageOf(request: ShareRequest) {
  const { ask, list, club } = request;
  const isInvitation = club && !ask && !list;
  if (isInvitation) triggerGroupShareImageGeneration({ club });
  const { message = '', simpleMessage = '', shareUrl = '' } = await textOf(isInvitation ? { club } : request);
  if (request.game) return message;
  return ask || isInvitation ? `${simpleMessage}\n${shareUrl}` : shareUrl || message;
}

export const shareToSMS = routine(async (request) => {
  const shareUrl = await messageOf(request);
  if (!shareUrl) throw new Error('There is nothing to send.');
  ensureWanted(request);
  await opened(shareTextToSMS({ shareUrl }));
  if (Platform.OS === 'web') offerCopy(shareUrl, 'message');
});
