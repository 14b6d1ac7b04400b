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
 * that way a fling turns one page, however hard it is.
 */
export function pageMover(view: HTMLElement, holder: HTMLElement) {
  const stops = new Map<number, HTMLElement>();
  /** Where the app itself is moving the pages. */
  let target: number | null = null;
  let pulled = false;
  const last = () => Math.round(view.scrollHeight / view.clientHeight) - 1;
  const current = () => Math.round(view.scrollTop / view.clientHeight);
  const snap = (on: boolean) => void (view.style.scrollSnapType = on ? 'y mandatory' : 'none');

  /** Lets the pages rest on this one and its neighbours too. */
  function allow(page: number) {
    // Asked for once: after each change the browser would lay out the page anew to answer.
    const end = last();
    for (const index of [page - 1, page, page + 1]) {
      if (index < 0 || index > end || stops.has(index)) continue;
      const stop = holder.appendChild(document.createElement('div'));
      stops.set(index, stop);
      Object.assign(stop.style, { position: 'absolute', top: `${index * 100}%`, height: '100%', width: '1px' });
      Object.assign(stop.style, { scrollSnapAlign: 'start', scrollSnapStop: 'always', pointerEvents: 'none' });
    }
  }

  /** Lets them rest nowhere else. */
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
  /** Also told of each step while a mouse pulls, and when a newer move takes the place of one. */
  function arrived() {
    const isUnderWay = target !== null && Math.abs(view.scrollTop - target * view.clientHeight) > 1;
    if (!pulled && !isUnderWay) settle();
  }
  const stopListening = onScrollEnd(view, arrived);
  view.addEventListener('touchstart', settle, { passive: true });

  const mover = {
    current,
    /** How many pages have come above the one in view, less those that have gone. */
    added: 0,
    /** Puts the pages here, counted in pages, after some have come or gone above. What moves goes on moving. */
    shift(pages: number, position: number) {
      mover.added += pages;
      const goal = target === null ? null : target + pages;
      snap(false);
      view.scrollTop = position * view.clientHeight;
      if (goal !== null) mover.goTo(goal, true);
      else if (!pulled) settle();
    },
    hold,
    /** Lets a mouse put the pages anywhere, until the next `goTo`. */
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
    /** Quick turns add up. */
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
