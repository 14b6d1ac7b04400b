import { Config } from '@/api/Config';
import { socialShare } from '@/platform/socialShare';
import { inviteThrough } from './chats';
import { textOf } from './request';
import { ensurePhotos, ensureWanted, opened, picturesOf, routine, withPicture } from './routine';

export const shareToInstagram = routine(async (request) => {
  if (request.club && !request.list && !request.ask) {
    const addressOf = (message: string) => `instagram://send?message=${encodeURIComponent(message)}`;
    return inviteThrough('Instagram', addressOf, request);
  }
  const { square } = await picturesOf(request, 'square');
  await ensurePhotos();
  await withPicture(square, (picture) => {
    ensureWanted(request);
    return opened(socialShare.picture(picture, 'Instagram'));
  });
});

export const shareToInstagramStories = routine(async (request) => {
  await ensurePhotos();
  const { vertical } = await picturesOf(request, 'vertical');
  await withPicture(vertical, async (picture) => {
    const { shareUrl = '' } = await textOf(request);
    ensureWanted(request);
    const extra = { source_application: Config.facebookAppId, content_url: shareUrl };
    await opened(socialShare.story({ action: 'com.instagram.share.ADD_TO_STORY', picture, extra }));
  });
});
