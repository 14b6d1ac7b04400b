import { Constants } from '@/core/Constants';
import type { TraySettings } from './TrayContent';

const DEFAULT_SHORT_HEIGHT = 350;
const MIDDLE_RATIO = 0.72;
/** Space between the status bar and a fully open tray. */
const GAP = 20;

export const TRAY_HEADER = 40;

/** Returns the snap points of a tray as heights above the bottom edge, from closed to fully open. */
export function trayPoints(height: number, { snapShort, reach }: TraySettings = {}) {
  if (reach) return [0, height * reach];
  const full = height - Constants.STATUS_BAR_HEIGHT - GAP;
  if (!snapShort) return [0, height * MIDDLE_RATIO, full];
  // Limited, because in a very short window, for example on a zoomed page, this snap point would be above the top edge.
  const short = Math.min(snapShort === true ? DEFAULT_SHORT_HEIGHT : snapShort, full);
  return [0, short, Math.max(short, height * MIDDLE_RATIO), full];
}
