import { webrtc } from './webrtc.web';

test('plays a voice after the first tap if the browser has refused, until the voice stops', async () => {
  globalThis.MediaStream = class {} as never;
  // Like a browser on a touch screen, which allows sound only after a finger has been lifted.
  let isAllowed = false;
  const play = jest.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(async () => {
    if (!isAllowed) throw new DOMException('', 'NotAllowedError');
  });
  const results = () => Promise.allSettled(play.mock.results.map(({ value }) => value as Promise<void>));
  const tap = () => {
    document.dispatchEvent(new Event('pointerdown'));
    isAllowed = true;
    document.dispatchEvent(new Event('pointerup'));
  };
  const stop = webrtc.play({} as MediaStreamTrack);
  tap();
  expect((await results()).at(-1)!.status).toBe('fulfilled');
  stop();
  play.mockClear();
  tap();
  expect(play).not.toHaveBeenCalled();
});
