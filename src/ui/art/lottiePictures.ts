import type { LottieDocument } from '@/platform/lottie/types';

type Pictures = Record<string, string>;

/**
 * Loaders for the pictures in each folder. The pictures are data URLs, keyed by file name, because native players can't
 * find a packaged file by its name.
 */
const folders: Record<string, () => Promise<{ default: Pictures }>> = {
  'lottie/onboardingLoader': () => import('@/lottie/onboardingLoader/pictures.json'),
  'lottie/onboardingSplash/logo': () => import('@/lottie/onboardingSplash/logo/pictures.json'),
  'lottie/onboardingSplash/poster': () => import('@/lottie/onboardingSplash/poster/pictures.json'),
  'lottie/onboardingSplashNew': () => import('@/lottie/onboardingSplashNew/pictures.json'),
};

const complete = new WeakMap<LottieDocument, LottieDocument>();

/** Returns a copy of the document with embedded pictures, or undefined until `completeWithPictures` has loaded them. */
export const completeDocument = (source: LottieDocument) => complete.get(source);

/** Embeds the folder's pictures in a copy of the document, which `completeDocument` then returns. */
export async function completeWithPictures(source: LottieDocument, folder: string) {
  const pictures = (await folders[folder]?.())?.default;
  const assets = source.assets.map((asset) => {
    const picture = asset.p && pictures?.[asset.p];
    return picture ? { ...asset, p: picture, e: 1 } : asset;
  });
  complete.set(source, { ...source, assets });
}
