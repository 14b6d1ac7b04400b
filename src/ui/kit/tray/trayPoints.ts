import { Constants } from '@/core/Constants';
import type { TraySettings } from './TrayContent';

const SHORT = 350;
const MIDDLE = 0.72;
/** Space between the status bar and a fully open tray. */
const GAP = 20;

export const TRAY_HEADER = 40;

/** Returns the snap points of a tray as heights above the bottom edge: closed, short if requested, middle, full. */
export function trayPoints(height: number, { snapShort, reach }: TraySettings = {}) {
  if (reach) return [0, height * reach];
  const short = snapShort ? [typeof snapShort === 'number' ? snapShort : SHORT] : [];
  return [0, ...short, height * MIDDLE, height - Constants.STATUS_BAR_HEIGHT - GAP];
}
