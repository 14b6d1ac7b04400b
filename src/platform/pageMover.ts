/** Calls back when scrolling has ended. Browsers without an event for this need a timer. */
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
 * Scrolls a view with full-height pages. The browser can only snap to the current page and its neighbors, so a fling
 * turns one page, however fast it is.
 */
export function pageMover(view: HTMLElement, holder: HTMLElement) {
  const stops = new Map<number, HTMLElement>();
  /** The page that the app is scrolling to. */
  let target: number | null = null;
  let pulled = false;
  const last = () => Math.round(view.scrollHeight / view.clientHeight) - 1;
  const current = () => Math.round(view.scrollTop / view.clientHeight);
  const snap = (on: boolean) => void (view.style.scrollSnapType = on ? 'y mandatory' : 'none');

  function allow(page: number) {
    // Measure before the loop. Otherwise, the browser would have to compute the layout again after each added element.
    const end = last();
    for (const index of [page - 1, page, page + 1]) {
      if (index < 0 || index > end || stops.has(index)) continue;
      const stop = holder.appendChild(document.createElement('div'));
      stops.set(index, stop);
      Object.assign(stop.style, { position: 'absolute', top: `${index * 100}%`, height: '100%', width: '1px' });
      Object.assign(stop.style, { scrollSnapAlign: 'start', scrollSnapStop: 'always', pointerEvents: 'none' });
    }
  }

  /** Keeps snap points only for a page and its neighbors. */
  function hold(page = current()) {
    const end = last();
    allow(page);
    for (const [index, stop] of stops) {
      if (Math.abs(index - page) <= 1 && index <= end) continue;
      stop.remove();
      stops.delete(index);
    }
  }

  function settle() {
    target = null;
    hold();
    snap(true);
  }
  /**
   * Snaps to the current page when scrolling has ended. Browsers also report an end after each step of a drag, and when
   * a new scroll animation replaces the current one. It's too early to snap then.
   */
  function arrived() {
    const isUnderWay = target !== null && Math.abs(view.scrollTop - target * view.clientHeight) > 1;
    if (!pulled && !isUnderWay) settle();
  }
  const stopListening = onScrollEnd(view, arrived);
  view.addEventListener('touchstart', settle, { passive: true });

  const mover = {
    current,
    /** Number of pages added above the current one, minus those removed. */
    added: 0,
    /**
     * Sets the position, in pages, after pages have been added or removed above the current one. Continues a running
     * animation.
     */
    shift(pages: number, position: number) {
      mover.added += pages;
      const goal = target === null ? null : target + pages;
      snap(false);
      view.scrollTop = position * view.clientHeight;
      if (goal !== null) mover.goTo(goal, true);
      else if (!pulled) settle();
    },
    hold,
    /** Turns off snapping for a drag, until the next `goTo`. */
    free() {
      pulled = true;
      snap(false);
    },
    goTo(index: number, animated: boolean) {
      pulled = false;
      const page = Math.max(0, Math.min(index, last()));
      const top = page * view.clientHeight;
      allow(page);
      if (animated && Math.abs(view.scrollTop - top) >= 1) {
        target = page;
        view.scrollTo({ top, behavior: 'smooth' });
      } else {
        view.scrollTop = top;
        settle();
      }
    },
    /** Counts from the page that the view is already scrolling to, so that several quick turns add up. */
    turn: (pages: number) => mover.goTo((target ?? current()) + pages, true),
    close() {
      stopListening();
      view.removeEventListener('touchstart', settle);
      for (const stop of stops.values()) stop.remove();
    },
  };
  return mover;
}

export type PageMover = ReturnType<typeof pageMover>;
