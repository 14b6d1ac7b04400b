/** Calls when scrolling has ended. Browsers that don't tell are asked after a pause. */
function onScrollEnd(view: HTMLElement, ended: () => void) {
  if ('onscrollend' in view) {
    view.addEventListener('scrollend', ended);
    return () => view.removeEventListener('scrollend', ended);
  }
  let timer: ReturnType<typeof setTimeout> | undefined;
  const scrolled = () => {
    clearTimeout(timer);
    timer = setTimeout(ended, 150);
  };
  (view as HTMLElement).addEventListener('scroll', scrolled);
  return () => {
    clearTimeout(timer);
    (view as HTMLElement).removeEventListener('scroll', scrolled);
  };
}

/**
 * Moves a view with pages as high as itself. The browser may come to rest on the page in view and its neighbours only:
 * that way a fling turns one page, however hard it is. While the app itself moves the pages, there are no such places.
 */
export function pageMover(view: HTMLElement, holder: HTMLElement) {
  const stops = new Map<number, HTMLElement>();
  let target: number | null = null;
  const last = () => Math.round(view.scrollHeight / view.clientHeight) - 1;
  const current = () => Math.round(view.scrollTop / view.clientHeight);

  function free() {
    for (const stop of stops.values()) stop.remove();
    stops.clear();
  }

  function hold(page = current()) {
    const near = [page - 1, page, page + 1].filter((index) => index >= 0 && index <= last());
    for (const [index, stop] of stops) {
      if (near.includes(index)) continue;
      stop.remove();
      stops.delete(index);
    }
    for (const index of near) {
      const stop = stops.get(index) ?? document.createElement('div');
      const top = `${index * view.clientHeight}px`;
      Object.assign(stop.style, {
        position: 'absolute',
        top,
        height: '1px',
        width: '1px',
        scrollSnapAlign: 'start',
        scrollSnapStop: 'always',
      });
      stops.set(index, stop);
      holder.append(stop);
    }
  }

  function arrived() {
    target = null;
    hold();
  }
  const touched = () => hold();
  const stopListening = onScrollEnd(view, arrived);
  view.addEventListener('touchstart', touched, { passive: true });

  const mover = {
    current,
    free,
    hold,
    goTo(index: number, animated: boolean) {
      const page = Math.max(0, Math.min(index, last()));
      const top = page * view.clientHeight;
      if (!animated || Math.abs(view.scrollTop - top) < 1) {
        hold(page);
        view.scrollTop = top;
        return;
      }
      target = page;
      free();
      view.scrollTo({ top, behavior: 'smooth' });
    },
    /** Quick turns add up. */
    turn: (pages: number) => mover.goTo((target ?? current()) + pages, true),
    close() {
      stopListening();
      view.removeEventListener('touchstart', touched);
      free();
    },
  };
  return mover;
}

export type PageMover = ReturnType<typeof pageMover>;
