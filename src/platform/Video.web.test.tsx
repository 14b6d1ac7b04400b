import { fireEvent, render } from '@testing-library/react';
import { createRef } from 'react';
import { Video, type VideoControls } from './Video';

test('opens and closes the full screen of an iPhone’s browser, which lacks `requestFullscreen`', () => {
  const [enter, onFullscreenClosed] = [jest.fn(), jest.fn()];
  Object.assign(HTMLMediaElement.prototype, { play: async () => {}, webkitEnterFullscreen: enter });
  const ref = createRef<VideoControls>();
  const { container } = render(<Video ref={ref} source="trailer.mp4" onFullscreenClosed={onFullscreenClosed} />);
  ref.current!.fullscreen();
  expect(enter).toHaveBeenCalled();
  fireEvent(container.querySelector('video')!, new Event('webkitendfullscreen'));
  expect(onFullscreenClosed).toHaveBeenCalled();
});
