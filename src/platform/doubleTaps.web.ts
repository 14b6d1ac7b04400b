import type { ignoreStrayTaps as phones } from './doubleTaps';

export const ignoreStrayTaps: typeof phones = (watch) => {
  let isSame = () => true;
  const filter = (event: MouseEvent) => {
    // The browser counts the clicks of a double click.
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
