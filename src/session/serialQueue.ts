import { session } from './session';

type Task = (done: () => void) => void;

/**
 * Creates a queue that runs one task per key at a time, so that a quick save and undo reach the server in that order.
 * Other keys don't wait.
 *
 * Tasks must always call `done`. When the session ends, waiting tasks are discarded, because their requests would be
 * sent from the next user's account.
 */
export function serialQueue() {
  let current = { epoch: session.epoch, waiting: new Map<string, Task[]>() };

  function next({ epoch, waiting }: typeof current, key: string) {
    const task = epoch === session.epoch && waiting.get(key)?.[0];
    if (!task) return void waiting.delete(key);
    let isDone = false;
    const done = () => {
      if (isDone) return;
      isDone = true;
      waiting.get(key)?.shift();
      next({ epoch, waiting }, key);
    };
    try {
      task(done);
    } catch (error) {
      done();
      throw error;
    }
  }

  return (key: string, task: Task) => {
    if (current.epoch !== session.epoch) current = { epoch: session.epoch, waiting: new Map() };
    const queue = current.waiting.get(key);
    if (queue) return void queue.push(task);
    current.waiting.set(key, [task]);
    next(current, key);
  };
}
