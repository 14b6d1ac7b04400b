import { act, renderHook } from '@testing-library/react-native';
import { serialQueue } from '@/session/serialQueue';
import { session } from '@/session/session';
import { newestOnly, useNewestOnly } from './newestOnly';
import { pressGuard, usePressGuard } from './pressGuard';

test('ignores responses to older requests and those after unmounting', () => {
  const shown: string[] = [];
  const newest = newestOnly();
  const first = newest((text: string) => shown.push(text));
  const second = newest((text: string) => shown.push(text));
  second('ab');
  first('a');
  expect(shown).toEqual(['ab']);

  const page = renderHook(() => useNewestOnly());
  const late = page.result.current((text: string) => shown.push(text));
  page.unmount();
  late('too late');
  expect(shown).toEqual(['ab']);
});

describe('requests for the same record', () => {
  test('are sent one after another, those for different records in parallel', () => {
    const sent: string[] = [];
    const answers: (() => void)[] = [];
    const queue = serialQueue();
    const send = (name: string) => (done: () => void) => {
      sent.push(name);
      answers.push(done);
    };
    queue('film', send('save'));
    queue('film', send('undo'));
    queue('film', send('rate'));
    queue('book', send('save book'));
    expect(sent).toEqual(['save', 'save book']);
    answers[0]!();
    answers[0]!(); // A second response is ignored.
    expect(sent).toEqual(['save', 'save book', 'undo']);
    answers[2]!();
    expect(sent).toEqual(['save', 'save book', 'undo', 'rate']);
  });

  test('aren’t sent as the next user', () => {
    const sent: string[] = [];
    const queue = serialQueue();
    let answer = () => {};
    queue('film', (done) => void (answer = done));
    queue('film', () => sent.push('like'));
    session.begin('next user');
    answer();
    expect(sent).toEqual([]);
    queue('film', () => sent.push('own like'));
    expect(sent).toEqual(['own like']);
  });
});

describe('press guard', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('treats quick taps as one and a later tap as another', () => {
    const press = jest.fn();
    const guarded = pressGuard(press, 200);
    guarded();
    for (let tap = 0; tap < 3; tap++) {
      jest.advanceTimersByTime(150);
      guarded();
    }
    expect(press).toHaveBeenCalledTimes(1);
    jest.advanceTimersByTime(201);
    guarded();
    expect(press).toHaveBeenCalledTimes(2);
  });

  test('waits for a slow response, survives re-renders and uses the latest state', async () => {
    const made: string[] = [];
    let answer = () => {};
    const { result, rerender } = renderHook(
      ({ title }: { title: string }) =>
        usePressGuard(() => {
          made.push(title);
          return new Promise<void>((done) => void (answer = done));
        }, 100),
      { initialProps: { title: 'draft' } },
    );
    rerender({ title: 'List' });
    result.current();
    jest.advanceTimersByTime(5000);
    rerender({ title: 'List, renamed' });
    result.current();
    expect(made).toEqual(['List']);
    await act(async () => answer());
    jest.advanceTimersByTime(5000);
    result.current();
    expect(made).toEqual(['List', 'List, renamed']);
  });
});
