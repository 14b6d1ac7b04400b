import { capture } from './capture';
import { files } from './files';
import type { SocialShare } from './socialShare';

/** A page reaches into no other app: the browser's own sharing takes the picture, or it is saved. */
const hand = async (path: string, title: string) =>
  capture.shareImage(`data:image/png;base64,${await files.read(path, 'base64')}`, title);

export const socialShare: SocialShare = {
  picture: hand,
  story: ({ picture }) => hand(picture, 'Story'),
};
