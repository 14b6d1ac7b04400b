import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { walkthrough } from './walkthrough';
import { WalkthroughAnchor } from './WalkthroughAnchor';
import { placeBubble, WalkthroughHost } from './WalkthroughHost';

const log: string[] = [];

function Tip({ id, next }: { id: string; next?: string }) {
  useEffect(() => {
    log.push(`shown ${id}`);
    return () => {
      log.push(`gone ${id}`);
      if (next) walkthrough.goTo(next);
    };
  }, [id, next]);
  return <Text>{`Tip ${id}`}</Text>;
}

const steps = [
  { id: 'a', content: <Tip id="a" next="b" /> },
  { id: 'b', content: <Tip id="b" />, waitFor: 'ready' },
];

const screenWith = (...ids: string[]) => (
  <>
    {ids.map((id) => (
      <WalkthroughAnchor key={id} id={id}>
        <Text>{id}</Text>
      </WalkthroughAnchor>
    ))}
    <WalkthroughHost />
  </>
);

test('shows a tip once its element is mounted and its event has been sent, continues after a tap outside, and stops when ended', async () => {
  const view = render(screenWith('b'));
  await act(async () => walkthrough.start(steps));
  expect(log).toEqual([]);
  await act(async () => view.rerender(screenWith('a', 'b')));
  fireEvent.click(await screen.findByLabelText('Close this tip'));
  expect(log).toEqual(['shown a', 'gone a']);
  await act(async () => walkthrough.dispatch('another event'));
  expect(log).toHaveLength(2);
  await act(async () => walkthrough.dispatch('ready'));
  await waitFor(() => expect(log.slice(2)).toEqual(['shown b']));

  await act(async () => walkthrough.start(steps));
  await screen.findByText('Tip a');
  log.length = 0;
  await act(async () => walkthrough.end());
  await act(async () => walkthrough.dispatch('ready'));
  expect(log).toEqual(['gone a']);
});

test('keeps the bubble on the screen, and covers the element only if the tip is about all of it', () => {
  const window = { width: 390, height: 844 };
  const bubble = { width: 214, height: 60 };
  const corner = placeBubble({ x: 340, y: 780, width: 40, height: 40 }, bubble, window, {});
  expect([corner.left + bubble.width, corner.top + bubble.height]).toEqual([380, 780 - 13]);
  expect(placeBubble({ x: 0, y: 20, width: 40, height: 40 }, bubble, window, {})).toMatchObject({ left: 10, top: 73 });
  const card = { x: 10, y: 100, width: 370, height: 640 };
  expect(placeBubble(card, bubble, window, { placement: 'center' })).toMatchObject({ left: 88, top: 390, arrow: null });
});
