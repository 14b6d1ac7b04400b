import { setPeopleProperties, track } from '@/core/analytics';
import type { User } from '@/core/types';
import { screens } from '@/platform/analytics';
import { telemetry } from './telemetry';

const HOUR_MS = 3_600_000;

interface Window {
  event: string;
  /** Name of the event for Facebook. */
  appEvent?: string;
  unit: 'calculatedHours' | 'calculatedDays';
  first: number;
  last: number;
}

const FIRST_DAY: Window = {
  event: 'Active on D1',
  appEvent: 'fb_mobile_tutorial_completion',
  unit: 'calculatedHours',
  first: 24,
  last: 48,
};
const WINDOWS: Window[] = [
  FIRST_DAY,
  { event: 'Active in W2', appEvent: 'StartTrial', unit: 'calculatedDays', first: 8, last: 14 },
  { event: 'Active in M2', unit: 'calculatedDays', first: 31, last: 60 },
];

/** Reports users who return on the day after their sign-up, in the second week or in the second month. */
export function pushRetentionEvents(user?: User | null) {
  const made = Date.parse(user?.createDate ?? '');
  if (Number.isNaN(made)) return;
  const calculatedHours = Math.abs(Math.round((Date.now() - made) / HOUR_MS));
  const ages = { calculatedHours, calculatedDays: Math.round(calculatedHours / 24) };
  const window = WINDOWS.find(({ unit, first, last }) => ages[unit] >= first && ages[unit] <= last);
  if (!window) return;
  const { event, appEvent, unit } = window;
  const props = { [unit]: ages[unit] };
  setPeopleProperties({ [event]: true });
  track(event, props);
  telemetry.trackAppsFlyer(event, props);
  if (appEvent) telemetry.trackFBEvent(appEvent, props);
  telemetry.trackBrazeEvent(event, props);
  if (window === FIRST_DAY) screens.event('active_on_d1', props);
}
