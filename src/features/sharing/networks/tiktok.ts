import { Device } from '@/core/Device';
import { dialogs } from '@/platform/dialogs';
import { socialShare } from '@/platform/socialShare';
import { ensurePhotos, ensureWanted, opened, picturesOf, routine, withPicture } from './routine';

export const shareToTikTok = routine(async (request) => {
  const { tiktok } = await picturesOf(request, 'tiktok');
  if (!Device.isAndroid()) await ensurePhotos(() => dialogs.alert("Oops, we aren't able to share"));
  await withPicture(tiktok, (picture) => {
    ensureWanted(request);
    return opened(socialShare.picture(picture, 'TikTok'));
  });
});
