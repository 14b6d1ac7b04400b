import { Device } from '@/core/Device';
import { dialogs } from '@/platform/dialogs';
import { socialShare } from '@/platform/socialShare';
import { ensurePhotos, ensureWanted, fetchPicture, opened, picturesOf, routine } from './routine';

export const shareToTikTok = routine(async (request) => {
  const { tiktok } = await picturesOf(request, 'tiktok');
  if (!Device.isAndroid()) await ensurePhotos(() => dialogs.alert("Oops, we aren't able to share"));
  const picture = await fetchPicture(tiktok);
  ensureWanted(request);
  await opened(socialShare.picture(picture, 'TikTok'));
});
