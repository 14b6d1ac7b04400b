import type { ChildProcess } from 'node:child_process';
import { EventEmitter, once } from 'node:events';
import { type FSWatcher, readdirSync, watch } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';

/** Exit code for errors that no change to the code can fix, such as a port that is in use. */
export const CANNOT_RUN = 2;

/** Time to wait after a change, because editors may write a file in several steps, or several files at once. */
const SETTLE_MS = 100;
const MAX_STOP_MS = 5000;

/** Watches source folders. `changes` emits "change" with the path of each file or folder that changes. */
function watchSources(folders: string[]) {
  const changes = new EventEmitter();
  let watchers: FSWatcher[] = [];
  const close = () => {
    for (const watcher of watchers) watcher.close();
    watchers = [];
  };
  const add = (folder: string) => {
    const watcher = watch(folder, (_, name) => {
      if (name && /^[^.]+$|\.(tsx?|js|json)$/.test(name) && !/\.test\.tsx?$/.test(name))
        changes.emit('change', join(folder, name));
    });
    watchers.push(watcher.on('error', () => watcher.close())); // how Windows reports a deleted folder
  };
  return {
    changes,
    close,
    /** Recreates all watchers, because folders come and go, for example when switching branches. */
    scan() {
      close();
      for (const folder of folders) {
        add(folder);
        for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true }))
          if (entry.isDirectory()) add(join(entry.path, entry.name));
      }
    },
  };
}

export interface Started {
  /** Files and folders whose changes restart the program. */
  files: string[];
}

interface Restarting<Report> {
  folders: string[];
  start(): ChildProcess;
  /** Called after each start with the program's report and the file whose change caused the restart. */
  onStart(report: Report, changed?: string): void;
}

/**
 * Restarts a program whenever one of the files or folders that it has reported changes. After a failed start, any
 * change restarts it.
 */
export function keepRunning<Report extends Started>({ folders, start, onStart }: Restarting<Report>) {
  const sources = watchSources(folders);
  const saved = new Set<string>();
  sources.changes.on('change', (path: string) => saved.add(path));
  let isEnding = false;
  let isStopping = false;
  let child: ChildProcess;

  async function stopChild() {
    if (child.exitCode !== null || child.signalCode) return;
    isStopping = true;
    const exit = once(child, 'exit');
    child.kill();
    const late = setTimeout(() => child.kill('SIGKILL'), MAX_STOP_MS);
    await exit;
    clearTimeout(late);
  }

  async function nextChange(files?: string[]) {
    const isPart = (path: string) => !files || files.some((file) => path === file || path.startsWith(`${file}/`));
    for (;;) {
      const changed = [...saved].find(isPart);
      if (changed) {
        await wait(SETTLE_MS);
        return changed;
      }
      await once(sources.changes, 'change');
    }
  }

  async function run() {
    for (let changed: string | undefined; ;) {
      saved.clear();
      sources.scan();
      isStopping = false;
      child = start();
      const exit = once(child, 'exit').then(([code]) => {
        if (code && code !== CANNOT_RUN && !isStopping)
          console.error('The service has ended. Save a file to start it again.');
        return code as number | null;
      });
      const report = await Promise.race([once(child, 'message').then(([message]) => message as Report), exit]);
      if (isEnding) return 0;
      if (report === CANNOT_RUN) return CANNOT_RUN;
      const isRunning = report !== null && typeof report === 'object';
      if (isRunning) onStart(report, changed);
      changed = await nextChange(isRunning ? report.files : undefined);
      await stopChild();
      if (isEnding) return 0;
    }
  }

  return {
    changes: sources.changes,
    /** Resolves with the exit code once the program has ended for good: 0 after `stop`, or `CANNOT_RUN`. */
    ended: run(),
    async stop() {
      isEnding = true;
      sources.close();
      await stopChild();
    },
  };
}
