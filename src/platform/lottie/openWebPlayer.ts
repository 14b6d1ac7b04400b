import type { AnimationItem } from 'lottie-web/build/player/lottie_svg';
import { startPicture } from '../startPicture';
import { frameRange } from './frameRange';
import type { LottieControls, LottieDocument } from './types';

interface Options {
  autoPlay: boolean;
  loop: boolean;
  onFinish: () => void;
}

/** Copies for the player, which modifies its input. Views of the same document share a copy. */
const copies = new WeakMap<LottieDocument, LottieDocument>();

function copyOf(source: LottieDocument) {
  const copy = copies.get(source) ?? (JSON.parse(JSON.stringify(source)) as LottieDocument);
  copies.set(source, copy);
  return copy;
}

/** Loads the player, which isn't part of the page's initial download. */
export const fetchPlayer = () => import('lottie-web/build/player/lottie_svg');

/** Buttons such as "Save" are invisible until the player has loaded, so a failed request is repeated after this time. */
const RETRY_DELAY_MS = 3000;

/** Lets the page render first, because building an animation can take as long as rendering everything around it. */
const nextTask = () => new Promise((resolve) => setTimeout(resolve));

/** Leaves space for shadows that extend beyond their shapes. */
const filterSize = { x: '-100%', y: '-100%', width: '300%', height: '300%' };

/**
 * Plays an animation in an element of the page. Loads the player once the splash screen is hidden, and then runs the
 * calls that were made in the meantime. The animation pauses while it is out of view.
 */
export function openWebPlayer(container: Element, source: LottieDocument, { autoPlay, loop, onFinish }: Options) {
  let animation: AnimationItem | undefined;
  let isClosed = false;
  let goesOn = false;
  let waiting: ((animation: AnimationItem) => void)[] = [];

  const sight = new IntersectionObserver((entries) => {
    if (!animation) return;
    if (entries.at(-1)!.isIntersecting) {
      if (goesOn) animation.play();
      goesOn = false;
    } else if (!animation.isPaused) {
      goesOn = true;
      animation.pause();
    }
  });

  const build = ([{ default: player }]: [Awaited<ReturnType<typeof fetchPlayer>>, unknown]) => {
    if (isClosed) return;
    animation = player.loadAnimation({
      container,
      renderer: 'svg',
      loop,
      autoplay: autoPlay,
      animationData: copyOf(source),
      rendererSettings: { filterSize },
    });
    animation.addEventListener('complete', onFinish);
    for (const command of waiting) command(animation);
    sight.observe(container);
  };
  const load = () => {
    if (isClosed) return;
    Promise.all([startPicture.hasLeft.then(fetchPlayer), nextTask()]).then(build, () => {
      setTimeout(load, RETRY_DELAY_MS);
    });
  };
  load();

  const command = (run: (animation: AnimationItem) => void) => {
    goesOn = false;
    if (animation) run(animation);
    else waiting.push(run);
  };

  const hold = (frame: number) =>
    command((item) => {
      const [first, last] = frameRange(source);
      item.setSegment(first, last + 1);
      item.goToAndStop(frame - first, true);
    });

  const controls: LottieControls = {
    play(from, to) {
      const [first, last] = frameRange(source, from, to);
      if (first >= last) return hold(last);
      command((item) => {
        item.setSegment(first, last + 1);
        item.goToAndPlay(0, true);
      });
    },
    reset: () => hold(frameRange(source)[0]),
    pause: () => command((item) => item.pause()),
  };

  const close = () => {
    isClosed = true;
    waiting = [];
    sight.disconnect();
    animation?.destroy();
  };

  return { ...controls, close };
}
