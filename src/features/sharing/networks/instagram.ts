import { Config } from '@/api/Config';
import { socialShare } from '@/platform/socialShare';
import { inviteThrough } from './chats';
import { textOf } from './request';
import { ensurePhotos, ensureWanted, fetchPicture, opened, picturesOf, routine } from './routine';

export const shareToInstagram = routine(async (request) => {
  if (request.club && !request.list && !request.ask) {
    const addressOf = (message: string) => `instagram://send?message=${encodeURIComponent(message)}`;
    return inviteThrough('Instagram', addressOf, request);
  }
  const { square } = await picturesOf(request, 'square');
  await ensurePhotos();
  const picture = await fetchPicture(square);
  ensureWanted(request);
  await opened(socialShare.picture(picture, 'Instagram'));
});

export const shareToInstagramStories = routine(async (request) => {
  await ensurePhotos();
  const { vertical } = await picturesOf(request, 'vertical');
  const picture = await fetchPicture(vertical);
  const { shareUrl = '' } = await textOf(request);
  ensureWanted(request);
  const extra = { source_application: Config.facebookAppId, content_url: shareUrl };
  await opened(socialShare.story({ action: 'com.instagram.share.ADD_TO_STORY', picture, extra }));
});
