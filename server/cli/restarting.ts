import type { ChildProcess } from 'node:child_process';
import { EventEmitter, once } from 'node:events';
import { type FSWatcher, readdirSync, watch } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';

/** Exit code for what no edit mends, such as a port that is taken. */
export const CANNOT_RUN = 2;

/** An editor may write a file in several steps, and several files at once. */
const SETTLE_MS = 100;
const MAX_STOP_MS = 5000;

/** Emits "change" with the path of each source file that is saved below the folders. */
export function watchSources(folders: string[]) {
  const changes = new EventEmitter();
  const watchers = new Map<string, FSWatcher>();
  const add = (folder: string) => {
    if (watchers.has(folder)) return;
    const watcher = watch(folder, (_, name) => {
      const path = join(folder, name ?? '');
      if (/\.(tsx?|js|json)$/.test(path) && !/\.test\.tsx?$/.test(path)) changes.emit('change', path);
    });
    // Somebody has removed the folder.
    watcher.on('error', () => watcher.close());
    watchers.set(folder, watcher);
  };
  /** Call it again to include new folders. */
  const scan = () => {
    for (const folder of folders) {
      add(folder);
      for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
        if (entry.isDirectory()) add(join(entry.path, entry.name));
      }
    }
  };
  scan();
  return { changes, scan, close: () => watchers.forEach((watcher) => watcher.close()) };
}

export interface Started {
  /** The files that the program has loaded. */
  files: string[];
}

interface Restarting<Report> {
  /** Folders whose files may be part of the program. */
  folders: string[];
  start(): ChildProcess;
  /** Runs after each start, with what the program sent and the file whose change has restarted it. */
  onStart(report: Report, changed?: string): void;
}

/** Restarts a program whenever a file that it has loaded is saved. After a failed start, any save starts it again. */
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

  async function nextChange(loaded?: Set<string>) {
    for (;;) {
      const changed = [...saved].find((path) => !loaded || loaded.has(path));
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
        if (!isStopping && code !== CANNOT_RUN) console.error('The service has ended. Save a file to start it again.');
        return code as number | null;
      });
      const report = await Promise.race([once(child, 'message').then(([message]) => message as Report), exit]);
      if (isEnding) return 0;
      if (report === CANNOT_RUN) return CANNOT_RUN;
      const isRunning = report !== null && typeof report === 'object';
      if (isRunning) onStart(report, changed);
      changed = await nextChange(isRunning ? new Set(report.files) : undefined);
      await stopChild();
      if (isEnding) return 0;
    }
  }

  return {
    changes: sources.changes,
    /** Settles when the program can't run. */
    ended: run(),
    async stop() {
      isEnding = true;
      sources.close();
      await stopChild();
    },
  };
}
