// Simulates the scheduler that React uses on phones. Runs each task separately, the most urgent one first, so that
// tests also see intermediate renders.
import { after, now } from './timers';

const IMMEDIATE = 1;
const USER_BLOCKING = 2;
const NORMAL = 3;
const LOW = 4;
const IDLE = 5;

/** Time after which a waiting task of each priority becomes urgent, in ms. */
const TIMEOUTS: Record<number, number> = { [IMMEDIATE]: 0, [USER_BLOCKING]: 250, [NORMAL]: 5000, [LOW]: 10_000 };
const IDLE_TIMEOUT = 300_000;

type Callback = (didTimeout: boolean) => unknown;

interface Task {
  priority: number;
  due: number;
  callback?: Callback;
}

let tasks: Task[] = [];
let priorityNow = NORMAL;

function runNext() {
  tasks = tasks.filter(({ callback }) => callback);
  const task = tasks.reduce<Task | undefined>((first, one) => (first && first.due <= one.due ? first : one), undefined);
  if (!task) return;
  const { callback, due, priority } = task;
  task.callback = undefined;
  priorityNow = priority;
  try {
    const rest = callback!(now() >= due);
    // A task that returns a function isn't finished and continues with it later.
    if (typeof rest === 'function') {
      task.callback = rest as Callback;
      after(0, runNext);
    }
  } finally {
    priorityNow = NORMAL;
  }
}

export const scheduler = {
  unstable_ImmediatePriority: IMMEDIATE,
  unstable_UserBlockingPriority: USER_BLOCKING,
  unstable_NormalPriority: NORMAL,
  unstable_LowPriority: LOW,
  unstable_IdlePriority: IDLE,
  unstable_scheduleCallback(priority: number, callback: Callback): Task {
    const task = { priority, due: now() + (TIMEOUTS[priority] ?? IDLE_TIMEOUT), callback };
    tasks.push(task);
    after(0, runNext);
    return task;
  },
  unstable_cancelCallback: (task: Task) => void (task.callback = undefined),
  unstable_getCurrentPriorityLevel: () => priorityNow,
  unstable_shouldYield: () => false,
  unstable_requestPaint() {},
  unstable_now: now,
};
