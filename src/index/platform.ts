import { socialShare } from '@/platform/socialShare';

/** Throws when what must hold doesn't. */
export function invariant(condition: unknown, message = 'Invariant violation'): asserts condition {
  if (!condition) throw new Error(message);
}

/** Hands a picture of the device to the network's app. */
export const TikTok = { share: (picture: string) => socialShare.picture(picture, 'TikTok') };
