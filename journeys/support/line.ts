import type { Page } from 'playwright-core';

/** Connections for the tests in `journeys/evenings`. The slow one takes minutes, so it requires `SLOW_LINE=1`. */
export const LINES = ['a normal connection', ...(process.env.SLOW_LINE ? ['a slow connection'] : [])];

/** Simulates a connection of 1.6 Mbit/s with a latency of 150 ms, and a CPU that is four times slower. */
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
