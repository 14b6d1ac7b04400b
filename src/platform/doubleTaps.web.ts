import type { ignoreStrayTaps as phones } from './doubleTaps';

export const ignoreStrayTaps: typeof phones = (watch) => {
  let isSame = () => true;
  const filter = (event: MouseEvent) => {
    // `detail` counts successive clicks, so it is 2 for the second one of a double click.
    if (event.detail < 2) isSame = watch();
    else if (!isSame()) {
      event.stopPropagation();
      event.preventDefault();
    }
  };
  document.addEventListener('mousedown', filter, true);
  document.addEventListener('click', filter, true);
  return {};
};
