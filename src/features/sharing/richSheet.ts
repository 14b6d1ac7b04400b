import { push } from '@/nav/navigationRef';
import type { RouteParams } from '@/nav/params';
import { ShareManager } from './ShareManager';

const FLASH_DELAY_MS = 500;

/** Flashes the scroll bar once, so that the user notices that there are more options. */
const optionsRef = (row?: { flashScrollIndicators(): void } | null) => {
  if (row) setTimeout(() => row.flashScrollIndicators(), FLASH_DELAY_MS);
};

/** Opens the sheet with the available sharing options or, if there are none, the system's share sheet. */
export async function openRichSheet(params: RouteParams['RichShareModal'], openSystemSheet: () => void) {
  const looks = ShareManager.setup();
  // Wait for the check only if no options are known yet.
  if (!ShareManager.canRichShare()) await looks;
  if (ShareManager.canRichShare()) push('RichShareModal', { ...params, optionsRef });
  else openSystemSheet();
}
