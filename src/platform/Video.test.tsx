import { render } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { Video } from './Video';

const mockPlayer = {
  play: jest.fn(),
  pause: jest.fn(),
  addListener: () => ({ remove() {} }),
  currentTime: 3,
  duration: 30,
  keepScreenOnWhilePlaying: true,
};
jest.mock('expo-video', () => ({ useVideoPlayer: () => mockPlayer, VideoView: () => null }));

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

test('lets the phone lock while a muted clip loops, but not while the user watches one', () => {
  const { rerender } = render(<Video source="ground.mp4" loop muted />);
  expect(mockPlayer.keepScreenOnWhilePlaying).toBe(false);
  rerender(<Video source="ground.mp4" loop />);
  expect(mockPlayer.keepScreenOnWhilePlaying).toBe(true);
});
