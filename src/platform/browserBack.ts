type Move = 'app' | 'restore';

/** Timeout for moving through the history, because browsers send no event if there is no further entry. */
const MOVE_TIMEOUT_MS = 500;

/**
 * Marks a history entry below the app's first one. Without this entry, Back would leave the page before the app could
 * react.
 */
const THRESHOLD = { threshold: true };
const isOnThreshold = () => !!(history.state as Partial<typeof THRESHOLD> | null)?.threshold;

/**
 * Lets the app handle the browser's Back button, for example by closing a dialog. `goBack` returns whether the app has
 * handled it. If so, the history moves forward again, and the navigator isn't notified. The navigator can still move
 * through the history itself.
 */
export function watchBrowserBack(goBack: () => boolean) {
  // Calls to `history.go` that haven't finished. They run one after another, because browsers may ignore one of two
  // simultaneous calls.
  const moves: { kind: Move; by?: number }[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  const move = history.go.bind(history);

  // Screens that close on Back may also change the URL. These changes wait until the history has moved forward again,
  // because they would otherwise change the URL of the page below.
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
    timer = setTimeout(finish, MOVE_TIMEOUT_MS);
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
  window.addEventListener('popstate', onMove, true); // Runs before the navigator's listener.

  /** Skips the marked entry, even when the user reaches it from another site with the browser's Forward button. */
  const enter = () => isOnThreshold() && go(1, 'restore');
  window.addEventListener('pageshow', enter);
  // After a reload, the history already contains the marked entry and the app's first one.
  if (history.state) return;
  history.replaceState(THRESHOLD, '');
  history.pushState(null, '');
}
