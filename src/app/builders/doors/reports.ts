/*
 * Sends one event, trace or error named `Builders` through each analytics channel.
 */
import { appEvents, attribution, crashes, marketing, product, screens, traces } from '@/platform/analytics';
import type { Door } from './Door';

const NAME = 'Builders';
/**
 * Drops whatever `send` returns, so `taken` means that the call didn't throw. A promise that
 * rejects later goes unnoticed here.
 */
const sent = (send: () => unknown) => () => {
  send();
  return 'taken';
};

export const reports: Door[] = [
  { name: 'product', call: sent(() => product.track(NAME)) },
  { name: 'screens', call: sent(() => screens.event(NAME)) },
  { name: 'traces', call: async () => (await traces.start(NAME)).stop() ?? 'stopped' },
  { name: 'marketing', call: sent(() => marketing.event(NAME)) },
  { name: 'attribution', call: sent(() => attribution.event(NAME)) },
  { name: 'appEvents', call: sent(() => appEvents.event(NAME)) },
  { name: 'crashes', call: sent(() => crashes.record(new Error(NAME))) },
];
