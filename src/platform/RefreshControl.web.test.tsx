import { fireEvent, render } from '@testing-library/react';
import { RefreshControl } from './RefreshControl';

type Finger = [x: number, y: number];

test.each<[what: string, refreshes: number, touches: Finger[][], end?: 'touchEnd' | 'touchCancel']>([
  ['refreshes after a pull', 1, [[[200, 300]], [[205, 330]], [[260, 600]]]],
  ['refreshes after a pull by a trembling finger', 1, [[[200, 300]], [[201, 300]], [[205, 330]], [[260, 600]]]],
  ['ignores a swipe that drifts down', 0, [[[350, 300]], [[320, 315]], [[60, 460]]]],
  [
    'ignores a pinch',
    0,
    [
      [[200, 300]],
      [
        [200, 300],
        [200, 250],
      ],
      [
        [200, 600],
        [200, 50],
      ],
    ],
  ],
  ['ignores a pull that the system interrupts', 0, [[[200, 300]], [[205, 330]], [[260, 600]]], 'touchCancel'],
])('%s', (_what, refreshes, touches, end = 'touchEnd') => {
  const onRefresh = jest.fn();
  const { getByText, queryByRole } = render(
    <RefreshControl refreshing={false} onRefresh={onRefresh}>
      List
    </RefreshControl>,
  );
  const list = getByText('List');
  const event = (fingers: Finger[]) => {
    const all = fingers.map(([clientX, clientY], identifier) => ({ identifier, target: list, clientX, clientY }));
    return { touches: all, changedTouches: all };
  };
  let count = 0;
  for (const fingers of touches) {
    fireEvent[fingers.length > count ? 'touchStart' : 'touchMove'](list, event(fingers));
    count = fingers.length;
  }
  fireEvent[end](list, { ...event(touches.at(-1)!), touches: [] });
  expect([onRefresh.mock.calls.length, queryByRole('progressbar')]).toEqual([refreshes, null]);
});
