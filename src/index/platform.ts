import { socialShare } from '@/platform/socialShare';

/** Throws if the condition is false. */
export function invariant(condition: unknown, message = 'Invariant violation'): asserts condition {
  if (!condition) throw new Error(message);
}

/** Shares a picture with the app of a social network. */
export const TikTok = { share: (picture: string) => socialShare.picture(picture, 'TikTok') };
