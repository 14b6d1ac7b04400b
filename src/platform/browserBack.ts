type Move = 'app' | 'restore';

/** At an end of the history a move brings no event. */
const LONGEST_MOVE_MS = 500;

/**
 * Lets a browser's Back button close what is open instead of leaving the screen: when `goBack` has used the step, the
 * history is moved forward again, unseen by the navigator. The navigator's own moves pass.
 */
export function watchBrowserBack(goBack: () => boolean) {
  const moves: { kind: Move }[] = [];
  const move = history.go.bind(history);

  function go(by: number | undefined, kind: Move) {
    const entry = { kind };
    moves.push(entry);
    setTimeout(() => moves.includes(entry) && moves.splice(moves.indexOf(entry), 1), LONGEST_MOVE_MS);
    move(by);
  }
  history.go = (by) => go(by, 'app');
  history.back = () => go(-1, 'app');
  history.forward = () => go(1, 'app');

  const onMove = (event: PopStateEvent) => {
    const kind = moves.shift()?.kind;
    if (kind === 'app' || (!kind && !goBack())) return;
    event.stopImmediatePropagation();
    if (!kind) go(1, 'restore');
  };
  window.addEventListener('popstate', onMove, true); // before the navigator hears of it
}
