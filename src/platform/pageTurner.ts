/** Turns the pages of a view one after another; quick turns add up. */
export function pageTurner(view: HTMLElement) {
  let target: number | null = null;
  const arrived = () => void (target = null);
  view.addEventListener('scrollend', arrived);
  return {
    turn(pages: number) {
      const { clientHeight: height, scrollTop, scrollHeight } = view;
      const last = Math.round(scrollHeight / height) - 1;
      target = Math.max(0, Math.min((target ?? Math.round(scrollTop / height)) + pages, last));
      view.scrollTo({ top: target * height, behavior: 'smooth' });
    },
    close: () => view.removeEventListener('scrollend', arrived),
  };
}
