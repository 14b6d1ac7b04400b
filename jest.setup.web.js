// Browser features that jsdom lacks.
window.matchMedia ??= () => ({
  matches: false,
  addEventListener() {},
  removeEventListener() {},
  addListener() {},
  removeListener() {},
});
class Observer {
  observe() {}
  unobserve() {}
  disconnect() {}
}
window.IntersectionObserver ??= Observer;
window.ResizeObserver ??= Observer;

// The real player needs a canvas, which jsdom lacks.
jest.mock('lottie-web/build/player/lottie_svg', () => ({
  __esModule: true,
  default: {
    loadAnimation: jest.fn(() => ({
      addEventListener() {},
      destroy() {},
      play() {},
      pause() {},
      setSegment() {},
      goToAndPlay() {},
      goToAndStop() {},
    })),
  },
}));
