import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { LottieDocument } from '@/platform/lottie/types';
import { completeDocument, completeWithPictures } from './lottiePictures';
import { ZephrinLottieConfig } from './ZephrinLottieConfig';

type Name = keyof typeof ZephrinLottieConfig;

const folders: Partial<Record<Name, string>> = {
  NotificationPermission: 'lottie/notificationPermission',
  OnboardingSplashLogo: 'lottie/onboardingSplash/logo',
  OnboardingSplashPoster: 'lottie/onboardingSplash/poster',
  NewOnboardingSplash: 'lottie/onboardingSplashNew',
  OnboardingLoader: 'lottie/onboardingLoader',
};

/** Name, version, frames per second, first frame, last frame, width and height. */
const documents: [Name, string, number, number, number, number, number][] = [
  ['NotificationPermission', '5.5.9', 60, 0, 120, 300, 250],
  ['OnboardingSplashLogo', '5.5.6', 60, 89, 140, 414, 896],
  ['OnboardingSplashPoster', '5.5.6', 60, 172, 760, 414, 896],
  ['NewOnboardingSplash', '5.5.9', 30, 119, 254, 375, 812],
  ['OnboardingLoader', '5.5.9', 30, 0, 31, 300, 300],
  ['OnboardingModalRecommend', '5.5.9', 60, 300, 358, 375, 667],
  ['OnboardingModalSave', '5.5.9', 60, 357, 415, 375, 667],
  ['OnboardingModalDismiss', '5.5.9', 60, 414, 461, 375, 667],
  ['OnboardingModalMiniGame', '5.5.9', 60, 460, 561, 375, 667],
  ['ColorfulLike', '5.7.0', 60, 0, 36.12, 44, 40],
  ['ColorfulSave', '5.7.0', 60, 0, 72.24, 44, 40],
  ['SwipeForMore', '5.7.0', 60, 0, 72, 90, 142],
  ['NewLoader', '5.7.0', 60, 0, 90.18, 60, 60],
];

test('contains every document in order, followed by its folder of pictures if it has one', () => {
  const names = documents.flatMap(([name]) => (folders[name] ? [name, `${name}Assets`] : [name]));
  expect(Object.keys(ZephrinLottieConfig)).toEqual(names);
});

describe.each(documents)('%s', (name, v, fr, ip, op, w, h) => {
  const document = ZephrinLottieConfig[name] as LottieDocument;

  test('has the expected header and always returns the same record', () => {
    expect(document).toMatchObject({ v, fr, ip, op, w, h, ddd: 0 });
    expect(ZephrinLottieConfig[name]).toBe(document);
  });

  test('finds its pictures, each in the declared size', async () => {
    const folder = folders[name];
    expect(ZephrinLottieConfig[`${name}Assets` as Name]).toBe(folder);
    const files = document.assets.filter((asset) => asset.p);
    for (const { p, w: width, h: height } of files) {
      const png = readFileSync(join(__dirname, '../..', folder!, p!));
      expect([png.readUInt32BE(16), png.readUInt32BE(20)]).toEqual([width, height]);
    }
    if (!folder) return;
    await completeWithPictures(document, folder);
    const inside = completeDocument(document)!.assets.filter((asset) => asset.p?.startsWith('data:image/png;base64,'));
    expect(inside).toHaveLength(files.length);
  });

  test('refers only to existing layers and assets, and none of its layers ends before the animation', () => {
    const compositions = document.assets.map((asset) => (asset.layers ?? []) as LottieDocument['layers']);
    const ids = document.assets.map(({ id }) => id);
    for (const layers of [document.layers, ...compositions]) {
      const indices = layers.map(({ ind }) => ind);
      expect(new Set(indices).size).toBe(layers.length);
      for (const { parent, refId } of layers) {
        if (parent) expect(indices).toContain(parent);
        if (refId) expect(ids).toContain(refId);
      }
    }
    for (const layer of document.layers) expect(layer.op).toBeGreaterThan(op);
  });

  test('morphs only between outlines with the same number of vertices', () => {
    JSON.parse(JSON.stringify(document), (_key, value) => {
      const outlines = Array.isArray(value) && value[0]?.s?.[0]?.v ? (value as { s: [{ v: unknown[] }] }[]) : [];
      expect(new Set(outlines.map(({ s }) => s[0].v.length)).size).toBeLessThanOrEqual(1);
      return value;
    });
  });
});
