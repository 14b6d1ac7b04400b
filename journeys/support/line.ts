import type { Page } from 'playwright-core';

/** The lines on which somebody's evening has to succeed. The slow one takes minutes, so it waits for `SLOW_LINE=1`. */
export const LINES = ['an ordinary line', ...(process.env.SLOW_LINE ? ['a slow line'] : [])];

/** 1.6 Mbit/s with 150 ms on the way, and a phone whose processor takes four times as long. */
export async function slowDown(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  const bytes = 200_000;
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: bytes,
    uploadThroughput: bytes,
  });
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
}
