import { act, renderHook } from '@testing-library/react-native';
import { useCardVideo, type ClipView } from './useCardVideo';

function watch(hasClip = true) {
  const views: Partial<ClipView>[] = [];
  const onView = (view: ClipView) => views.push(view);
  const hook = renderHook(({ active }: { active: boolean }) => useCardVideo({ active, hasClip, onView }), {
    initialProps: { active: true },
  });
  const video = () => hook.result.current;
  const progress = (currentTime: number, playableDuration = 30) =>
    act(() => video().clip.onProgress({ currentTime, playableDuration, seekableDuration: playableDuration }));
  return { views, video, progress, show: (active: boolean) => hook.rerender({ active }) };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('starts both players together, and reloads them when the card returns', () => {
  const { video, show } = watch();
  act(() => video().clip.onLoad());
  expect(video().playing).toBe(false);
  act(() => video().ground.onLoad());
  expect(video().playing).toBe(true);
  show(false);
  show(true);
  expect(video().playing).toBe(false);
});

test('reports the end once per loop, and not before the length is known', () => {
  const { views, progress } = watch();
  progress(0, 0);
  progress(29.2);
  progress(29.8);
  act(() => jest.advanceTimersByTime(2000));
  progress(29.5);
  expect(views).toMatchObject([
    { currentTime: 30, length: 30, isRepeating: false },
    { currentTime: 30, isRepeating: true },
  ]);
});

test('reports how much of a clip was watched when the user leaves the card, but not when they open the full-screen player', () => {
  const { views, video, progress, show } = watch();
  progress(12);
  act(() => video().toggleMuted());
  act(() => expect(video().enterFullScreen()).toBe(12));
  show(false);
  expect(views).toEqual([]);
  act(() => video().leaveFullScreen(20));
  show(true);
  show(false);
  expect(views).toMatchObject([{ currentTime: 20, didUseFullScreen: true, navigatedAway: true }]);
});

test('resumes the clip where it left off if the full-screen player reports no position', () => {
  const { video, progress, show } = watch();
  const load = () => act(() => [video().ground, video().clip].forEach((player) => player.onLoad()));
  const seek = jest.fn();
  load();
  progress(12);
  act(() => void video().enterFullScreen());
  expect(video().playing).toBe(false);
  show(false);
  show(true);
  video().clip.ref.current = { seek, fullscreen() {} };
  load();
  expect([video().playing, seek.mock.calls]).toEqual([true, [[12]]]);
});

test('stays silent after the user has muted the full-screen player', () => {
  const { video } = watch();
  act(() => video().toggleMuted());
  act(() => void video().enterFullScreen());
  act(() => video().leaveFullScreen(20, false));
  expect(video().muted).toBe(false);
  act(() => video().leaveFullScreen(20, true));
  expect(video().muted).toBe(true);
});

test('continues without sound if the browser refuses to play, and waits for the user if it refuses that, too', () => {
  const { video } = watch();
  act(() => [video().ground, video().clip].forEach((player) => player.onLoad()));
  act(() => video().toggleMuted());
  act(() => video().clip.onRefused());
  expect([video().muted, video().playing]).toEqual([true, true]);
  act(() => video().clip.onRefused());
  expect(video().playing).toBe(false);
});

test('reports each clip of a card separately', () => {
  const { views, video, progress, show } = watch();
  progress(12);
  act(() => video().changeClip(true));
  show(false);
  expect(views).toMatchObject([{ currentTime: 12, navigatedAway: true }]);
});

test('starts the next clip from the beginning after a full-screen player has closed', () => {
  const { video, progress } = watch();
  const seek = jest.fn();
  video().clip.ref.current = { seek, fullscreen() {} };
  progress(12);
  act(() => void video().enterFullScreen());
  act(() => video().leaveFullScreen(20));
  seek.mockClear();
  act(() => video().changeClip(false));
  act(() => video().clip.onLoad());
  expect(seek).not.toHaveBeenCalled();
});

test('plays again after a pause once the card comes back into view', () => {
  const { video, show } = watch();
  const load = () => act(() => [video().ground, video().clip].forEach((player) => player.onLoad()));
  load();
  act(() => video().togglePlaying());
  act(() => jest.advanceTimersByTime(1000));
  expect(video().playing).toBe(false);
  show(false);
  show(true);
  load();
  expect(video().playing).toBe(true);
});
