type Move = 'app' | 'restore';

/** At an end of the history a move brings no event. */
const LONGEST_MOVE_MS = 500;

/** Marks the entry below the first one of the app: without it Back would leave the page before anybody could answer. */
const THRESHOLD = { threshold: true };
const isOnThreshold = () => !!(history.state as Partial<typeof THRESHOLD> | null)?.threshold;

/**
 * Lets a browser's Back button close what is open instead of leaving the screen: when `goBack` has used the step, the
 * history is moved forward again, unseen by the navigator. The navigator's own moves pass.
 */
export function watchBrowserBack(goBack: () => boolean) {
  // One after another: a browser that is asked for two moves at once may make one of them, or none.
  const moves: { kind: Move; by?: number }[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  const move = history.go.bind(history);

  // A screen that answers Back by closing changes the address at once. Until the history is restored, that would be the
  // address of the entry below.
  const changes: (() => void)[] = [];
  let isAnswering = false;
  const isBelow = () => isAnswering || moves.some(({ kind }) => kind === 'restore');
  for (const name of ['pushState', 'replaceState'] as const) {
    const write = history[name].bind(history);
    history[name] = (...entry) => void (isBelow() ? changes.push(() => write(...entry)) : write(...entry));
  }
  const makeChanges = () => isBelow() || changes.splice(0).forEach((change) => change());

  function start() {
    if (!moves.length) return;
    timer = setTimeout(finish, LONGEST_MOVE_MS);
    move(moves[0]!.by);
  }
  function finish() {
    clearTimeout(timer);
    const done = moves.shift();
    makeChanges();
    start();
    return done;
  }
  function go(by: number | undefined, kind: Move) {
    if (moves.push({ kind, by }) === 1) start();
  }
  history.go = (by) => go(by, 'app');
  history.back = () => go(-1, 'app');
  history.forward = () => go(1, 'app');

  function answer() {
    isAnswering = true;
    try {
      return goBack();
    } finally {
      isAnswering = false;
    }
  }
  const onMove = (event: PopStateEvent) => {
    const kind = finish()?.kind;
    const isUsed = !kind && answer();
    if (!isUsed) makeChanges();
    const isLeaving = !kind && !isUsed && isOnThreshold();
    if (kind === 'app' || (!kind && !isUsed && !isLeaving)) return;
    event.stopImmediatePropagation();
    if (isUsed) go(1, 'restore');
    else if (isLeaving) go(-1, 'restore');
  };
  window.addEventListener('popstate', onMove, true); // before the navigator hears of it

  /** Steps over the threshold, also when the browser's Forward leads to it from another site. */
  const enter = () => isOnThreshold() && go(1, 'restore');
  window.addEventListener('pageshow', enter);
  // The navigator marks its entries: this one is new.
  if (history.state) return;
  history.replaceState(THRESHOLD, '');
  history.pushState(null, '');
}
