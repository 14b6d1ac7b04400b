import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { alertEvents } from '@/analytics/events/alerts';
import { ONBOARDING_EVENTS } from '@/core/constants/domainEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { navigationRef } from '@/nav/navigationRef';
import { promptQueue } from '@/nav/promptQueue';
import { probe } from '@/platform/probe';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { WalkthroughHost } from '@/platform/WalkthroughHost';
import { session } from '@/session/session';
import { stageFlags } from '@/session/stages/stageFlags';
import { stageList } from '@/session/stages/stageList';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { walkthroughs } from '../walkthroughs';

const theme = { Theme: buildTheme('light') };
const ID = 'onboarding.today.ask.HiddenGem';
const log: string[] = [];
jest
  .spyOn(alertEvents, 'trackWalkthrough')
  .mockImplementation((({ name }: { name: string }) => void log.push(name)) as never);
const { TODAY_WALKTHROUGH_START, TODAY_WALKTHROUGH_END } = ONBOARDING_EVENTS;
for (const name of [TODAY_WALKTHROUGH_START, TODAY_WALKTHROUGH_END] as const) {
  EventEmitterManager.addListener(null, name, () => void log.push(name));
}

const pass = (ms: number) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)));

beforeEach(() => {
  jest.useFakeTimers();
  log.length = 0;
  stageList.markIncomplete('onboarding.askCardWalkthrough');
});
afterEach(() => jest.useRealTimers());

async function showTip(isThere = true) {
  render(
    <ThemeContext value={theme}>
      {isThere ? (
        <WalkthroughAnchor id={ID}>
          <Text>Suggest or vote</Text>
        </WalkthroughAnchor>
      ) : null}
      <WalkthroughHost />
    </ThemeContext>,
  );
  walkthroughs.checkAskCardWalkthroughStatus();
  await pass(300);
}

test.each([
  ['a press on it', () => fireEvent.click(screen.getByText('Find a hidden gem!')), true],
  ['a touch beside it', () => fireEvent.click(screen.getByLabelText('Close this tip')), true],
  ["the browser's Back", () => probe.inject('back', 'back'), true],
  ['a link that arrives', () => promptQueue.disableAllWalkthroughs(), true],
  [
    'a sign-out',
    () => {
      session.end();
      promptQueue.reset();
    },
    false,
  ],
])('re-enables the tab bar when a tip is ended by %s', async (_how, end, isPassed) => {
  await showTip();
  expect([log, promptQueue.isFree()]).toEqual([['Tutorial Modal Shown', TODAY_WALKTHROUGH_START], false]);
  await act(async () => void end());
  await pass(100);
  expect(screen.queryByText('Find a hidden gem!')).toBeNull();
  expect(log.filter((entry) => entry.startsWith('Tutorial'))).toEqual([
    'Tutorial Modal Shown',
    'Tutorial Modal Dismissed',
  ]);
  expect([log.at(-1), stageFlags.isAskCardWalkthroughComplete()]).toEqual([TODAY_WALKTHROUGH_END, isPassed]);
  promptQueue.enableAllWalkthroughs();
});

test('skips a tip without an anchor and offers it again later', async () => {
  await showTip(false);
  await pass(1000);
  expect([log, promptQueue.isFree(), stageFlags.isAskCardWalkthroughComplete()]).toEqual([[], true, false]);
});

test('delays a tip while its page is covered by another one', async () => {
  const current = jest.spyOn(navigationRef, 'getCurrentRoute');
  const open = (name: string) => current.mockReturnValue({ key: name, name });
  open('ProfileDetail');
  render(
    <ThemeContext value={theme}>
      <WalkthroughAnchor id="community.event">
        <Text>Unmute</Text>
      </WalkthroughAnchor>
      <WalkthroughHost />
    </ThemeContext>,
  );
  walkthroughs.checkEventWalkthroughStatus();
  await pass(5000);
  expect([log, promptQueue.isFree()]).toEqual([[], true]);
  open('LiveEventDetail');
  await pass(2500);
  expect(log).toEqual(['Tutorial Modal Shown']);
});
