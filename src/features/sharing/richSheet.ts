import { push } from '@/nav/navigationRef';
import type { RouteParams } from '@/nav/params';
import { ShareManager } from './ShareManager';

const FLASH_AFTER_MS = 500;

/** Shows once that the row of networks goes on beyond the edge. */
const optionsRef = (row?: { flashScrollIndicators(): void } | null) => {
  if (row) setTimeout(() => row.flashScrollIndicators(), FLASH_AFTER_MS);
};

/** Offers the networks of this device; without any, the system's share sheet. */
export async function openRichSheet(params: RouteParams['RichShareModal'], openSystemSheet: () => void) {
  const looks = ShareManager.setup();
  // What is known already serves: the sheet must not wait for the device.
  if (!ShareManager.canRichShare()) await looks;
  if (ShareManager.canRichShare()) push('RichShareModal', { ...params, optionsRef });
  else openSystemSheet();
}
