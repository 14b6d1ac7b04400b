import { session } from './session';

type Task = (done: () => void) => void;

/**
 * Sends the requests for one thing one after another, so that a quick "save, then undo" reaches the server in that
 * order; requests for different things don't wait for each other. A task must call `done`, whatever the answer was.
 * What still waits when the session ends is dropped: it would go out in the next user's name. `onDrop` hears of that.
 */
export function oneByOne() {
  const waiting = new Map<string, Task[]>();

  function next(key: string) {
    const task = waiting.get(key)?.[0];
    if (!task) return void waiting.delete(key);
    let over = false;
    const done = () => {
      if (over) return;
      over = true;
      waiting.get(key)!.shift();
      next(key);
    };
    try {
      task(done);
    } catch (error) {
      done();
      throw error;
    }
  }

  return (key: string, task: Task, onDrop?: () => void) => {
    const sameSession = session.watch();
    const guarded: Task = (done) => {
      if (sameSession()) return task(done);
      done();
      onDrop?.();
    };
    const queue = waiting.get(key);
    if (queue) return void queue.push(guarded);
    waiting.set(key, [guarded]);
    next(key);
  };
}
