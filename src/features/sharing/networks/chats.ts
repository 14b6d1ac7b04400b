import { copyText } from '@/nav/copyText';
import { clipboard } from '@/platform/clipboard';
import { otherApps } from '@/platform/otherApps';
import { settle } from '@/platform/settle';
import { session } from '@/session/session';
import { textOf, type ShareRequest } from './request';
import { ENDED, ensureWanted, opened, picturesOf, routine, triggerGroupShareImageGeneration } from './routine';

/** Delay before the other app opens, so that the user can read where to paste the text. */
const READ_MS = 2000;
/** Limits the wait for the server to create a link's preview picture. */
const PICTURE_TIMEOUT_MS = 3000;

const words = (text: string) => encodeURIComponent(text);

/** Copies an invitation, tells the user where to paste it, and then opens the network's app. */
export async function inviteThrough(network: string, addressOf: (message: string) => string, request: ShareRequest) {
  const { club } = request;
  if (!club) throw new Error('There is no group.');
  triggerGroupShareImageGeneration({ club });
  const { message = '' } = await textOf({ club });
  ensureWanted(request);
  if (!(await copyText(message, `Your share message can be pasted in ${network}`))) throw ENDED;
  const open = session.unlessEnded(() => otherApps.open(addressOf(message)));
  setTimeout(open, READ_MS);
}

export const shareWhatsApp = routine(async (request) => {
  const { ask, list, item, club } = request;
  if (club && !ask && !list && !item) {
    return inviteThrough('WhatsApp', (message) => `whatsapp://send?message=${words(message)}`, request);
  }
  if (ask || list) await settle<unknown>(() => picturesOf(request, 'square'), null, PICTURE_TIMEOUT_MS);
  const { simpleMessage = '', shareUrl = '' } = await textOf(request);
  ensureWanted(request);
  const text = [simpleMessage, shareUrl].filter(Boolean).join('\n');
  await opened(otherApps.open(`whatsapp://send?text=${words(text)}`));
});

export const shareToTwitter = routine(async (request) => {
  const { ask, list, item, club, text } = request;
  const { message = '', simpleMessage = '', shareUrl = '' } = await textOf(request);
  const isGroup = club && !ask && !list && !item;
  if (isGroup) triggerGroupShareImageGeneration({ club });
  const tweet = isGroup ? `${simpleMessage} #korvantaapp\n${shareUrl}` : text ? `${message} \n #korvanta` : message;
  ensureWanted(request);
  await opened(otherApps.open(`twitter://post?message=${words(tweet)}`));
});

/**
 * Opens Messenger with a link. Messenger can't be opened with a prefilled message, so the text is copied to the
 * clipboard.
 */
export async function openMessenger({ subject = '', shareUrl = '' }: { subject?: string; shareUrl?: string }) {
  if (subject) await clipboard.copy(subject);
  await opened(otherApps.open(`fb-messenger://share?link=${words(shareUrl)}`));
}
