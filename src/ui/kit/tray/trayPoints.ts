import { Constants } from '@/core/Constants';
import type { TraySettings } from './TrayContent';

const SHORT = 350;
const MIDDLE = 0.72;
/** What stays free above a tray at its highest, below the status bar. */
const GAP = 20;

export const TRAY_HEADER = 40;

/** Where a tray rests, as heights above the bottom edge: closed, short when asked for, middle, full. */
export function trayPoints(height: number, { snapShort, reach }: TraySettings = {}) {
  if (reach) return [0, height * reach];
  const short = snapShort ? [typeof snapShort === 'number' ? snapShort : SHORT] : [];
  return [0, ...short, height * MIDDLE, height - Constants.STATUS_BAR_HEIGHT - GAP];
}
