import { capture } from './capture';
import { files } from './files';
import type { SocialShare } from './socialShare';

/** Browsers can't pass an image to a specific app, so it's shared through the system's share sheet or downloaded. */
const hand = async (path: string, title: string) =>
  capture.shareImage(`data:image/png;base64,${await files.read(path, 'base64')}`, title);

export const socialShare: SocialShare = {
  picture: hand,
  story: ({ picture }) => hand(picture, 'Story'),
};
