// What browsers have and jsdom has not.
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

// The player needs a canvas.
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
