import { Config } from '@/api/Config';
import { links } from '@/platform/links';
import { socialShare } from '@/platform/socialShare';
import { openMessenger } from './chats';
import { textOf, type ShareRequest } from './request';
import { ensureWanted, opened, picturesOf, routine, triggerGroupShareImageGeneration, withPicture } from './routine';
import { askSubject, listSubject } from './subjects';

async function announcementOf(request: ShareRequest) {
  const { list, ask, item, club } = request;
  const text = await textOf({ list, ask: list ? undefined : ask, item, club, text: request.text });
  if (list) return { ...text, subject: listSubject(list, true) };
  if (ask) return { ...text, subject: askSubject(ask) };
  if (item || !club) return text;
  triggerGroupShareImageGeneration({ club });
  return { ...text, subject: '' };
}

const sharer = (link: string, quote: string) =>
  `https://www.facebook.com/sharer/sharer.php?${new URLSearchParams({ u: link, ...(quote && { quote }) }).toString()}`;

/** Opens Facebook's share page. Phones may open the installed app instead. */
export const shareToFacebook = routine(async (request) => {
  const { shareUrl, subject = '' } = await announcementOf(request);
  if (!shareUrl) throw new Error('There is no link.');
  ensureWanted(request);
  await opened(links.open(sharer(shareUrl, subject)));
});

export const shareToFacebookMessenger = routine(async (request) => {
  const text = await announcementOf(request);
  ensureWanted(request);
  await openMessenger(text);
});

export const shareToFacebookStories = routine(async (request) => {
  const { vertical } = await picturesOf(request, 'vertical');
  await withPicture(vertical, async (picture) => {
    const { shareUrl = '' } = await textOf(request);
    ensureWanted(request);
    const extra = { 'com.facebook.platform.extra.APPLICATION_ID': Config.facebookAppId, content_url: shareUrl };
    await opened(socialShare.story({ action: 'com.facebook.stories.ADD_TO_STORY', picture, extra }));
  });
});
