import { socialShare } from '@/platform/socialShare';

export function invariant(condition: unknown, message = 'Invariant violation'): asserts condition {
  if (!condition) throw new Error(message);
}

export const TikTok = { share: (picture: string) => socialShare.picture(picture, 'TikTok') };
