import { render } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { Video } from './Video';
import { callMode } from './webrtc';

const mockPlayer = {
  play: jest.fn(),
  pause: jest.fn(),
  addListener: jest.fn((_name: string, _listener: (report: { isPlaying: boolean }) => void) => ({ remove() {} })),
  currentTime: 3,
  duration: 30,
  playing: false,
  status: 'readyToPlay',
  keepScreenOnWhilePlaying: true,
};
const mockCreate = jest.fn(() => mockPlayer);
jest.mock('expo-video', () => ({ useVideoPlayer: () => mockCreate(), VideoView: () => null }));

test('resumes a clip that the system has paused, but not one that the user has paused or that has ended', () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const { rerender } = render(<Video source="trailer.mp4" />);
  const playsOnReturn = () => {
    mockPlayer.play.mockClear();
    for (const state of ['background', 'active'] as const) listen.mock.calls.forEach(([, tell]) => tell(state));
    return mockPlayer.play.mock.calls.length;
  };
  expect(playsOnReturn()).toBe(1);
  mockPlayer.currentTime = 30;
  expect(playsOnReturn()).toBe(0);
  mockPlayer.currentTime = 3;
  rerender(<Video source="trailer.mp4" paused />);
  expect(playsOnReturn()).toBe(0);
});

test('lets the phone lock while a muted clip loops, but not while a clip plays with sound', () => {
  const { rerender } = render(<Video source="ground.mp4" loop muted />);
  expect(mockPlayer.keepScreenOnWhilePlaying).toBe(false);
  rerender(<Video source="ground.mp4" loop />);
  expect(mockPlayer.keepScreenOnWhilePlaying).toBe(true);
});

test('reports that something outside the app has paused a clip with sound, and resumes a muted one', () => {
  jest.useFakeTimers();
  const onToggledOutside = jest.fn();
  AppState.currentState = 'active';
  const { rerender } = render(<Video source="trailer.mp4" onToggledOutside={onToggledOutside} />);
  /** Returns how often the pause was reported, and how often the clip was resumed. */
  const afterPause = (state: object = {}) => {
    const before = { ...mockPlayer };
    Object.assign(mockPlayer, state);
    onToggledOutside.mockClear();
    mockPlayer.play.mockClear();
    mockPlayer.addListener.mock.calls.forEach(([name, tell]) => name === 'playingChange' && tell({ isPlaying: false }));
    jest.runAllTimers();
    Object.assign(mockPlayer, before);
    return [onToggledOutside.mock.calls.length, mockPlayer.play.mock.calls.length];
  };
  expect(afterPause()).toEqual([1, 0]);
  expect(afterPause({ status: 'loading' })).toEqual([0, 0]);
  expect(afterPause({ currentTime: 29.9 })).toEqual([0, 0]);
  AppState.currentState = 'background';
  expect(afterPause()).toEqual([0, 0]);
  AppState.currentState = 'active';
  rerender(<Video source="trailer.mp4" muted onToggledOutside={onToggledOutside} />);
  expect(afterPause()).toEqual([0, 1]);
  rerender(<Video source="trailer.mp4" paused onToggledOutside={onToggledOutside} />);
  expect(afterPause()).toEqual([0, 0]);
  jest.useRealTimers();
});

test('mutes a trailer that closes, so that iPhones restore the volume of the music', () => {
  const { unmount } = render(<Video source="trailer.mp4" lowersOthers />);
  expect(mockPlayer).toMatchObject({ muted: false });
  unmount();
  expect(mockPlayer).toMatchObject({ muted: true });
});

test('creates no player during a live event, because it would turn off the microphone of an iPhone', () => {
  const onError = jest.fn();
  mockCreate.mockClear();
  callMode.isOn = true;
  render(<Video source="trailer.mp4" muted onError={onError} />);
  callMode.isOn = false;
  expect([mockCreate.mock.calls.length, onError.mock.calls.length]).toEqual([0, 1]);
});
