import { capture } from './capture';
import { files } from './files';
import type { SocialShare } from './socialShare';

/** Browsers can't open other apps with an image, so it is shared or downloaded. */
const hand = async (path: string, title: string) =>
  capture.shareImage(`data:image/png;base64,${await files.read(path, 'base64')}`, title);

export const socialShare: SocialShare = {
  picture: hand,
  story: ({ picture }) => hand(picture, 'Story'),
};
