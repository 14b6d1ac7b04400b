import { EventEmitter } from 'node:events';
import { readFileSync } from 'node:fs';
import { Script } from 'node:vm';
import type { Host } from '../native/host';
import { createRealm } from './realm';
import type { EngineData } from './worker';

/** The app's work since the start of its script. */
export interface Work {
  /** Processor time, excluding time spent waiting. */
  ms: number;
  /**
   * Number of initialized modules, including those of packages. Counted only on request, because counting takes time.
   */
  modules: number;
}

type Define = (factory: (...args: unknown[]) => void, id: number, dependencies: number[]) => void;

const scripts = new Map<string, Script>();

/**
 * Caches scripts, so that only the first run compiles their functions. Real phones don't compile them either: they run
 * precompiled bytecode.
 */
function scriptAt(path: string) {
  const script = scripts.get(path) ?? new Script(readFileSync(path, 'utf8'), { filename: path });
  scripts.set(path, script);
  return script;
}

const RUN_SCRIPT = new Script('run()');

function processorTime() {
  const { user, system } = process.cpuUsage();
  return (user + system) / 1000;
}

/** Runs the app in this thread and measures its work. Other work on the thread doesn't count. */
export class MeteredEngine extends EventEmitter {
  /** The app's work up to the moment when it sent the current message. */
  work: Work = { ms: 0, modules: 0 };

  private ms = 0;
  private modules = 0;
  /** Processor time when the app's own code last began to run. Undefined while it isn't running. */
  private since?: number;
  private hasEnded = false;
  private readonly timers = new Set<NodeJS.Timeout>();
  private readonly host: Host;
  private readonly realm;

  constructor({ config, native, bundle }: EngineData, { countsModules = false } = {}) {
    super();
    this.host = {
      config,
      atob,
      btoa,
      post: (text) => this.post(text),
      setTimer: (run, ms, repeats) => this.setTimer(run, ms, repeats),
      clearTimer: (timer) => this.clearTimer(timer as NodeJS.Timeout),
      simulate: (work) => this.leaveOut(work),
    };
    // With a separate microtask queue, the app's promises are settled before `runInContext` returns, so their work is
    // measured, too.
    this.realm = createRealm(this.host, { microtaskMode: 'afterEvaluate' });
    if (countsModules) this.countModules();
    scriptAt(native).runInContext(this.realm);
    this.measure(() => scriptAt(bundle).runInContext(this.realm));
  }

  /**
   * Counts initialized modules. The bundle registers each module with `__d`, and runs the module's function when the
   * module is first needed.
   */
  private countModules() {
    let define: Define | undefined;
    const counted: Define = (factory, id, dependencies) =>
      define?.(
        (...args) => {
          this.modules++;
          factory(...args);
        },
        id,
        dependencies,
      );
    Object.defineProperty(this.realm, '__d', {
      get: () => define && counted,
      set(value: Define) {
        define = value;
      },
    });
  }

  private measure(run: () => void) {
    this.since = processorTime();
    run();
    this.ms += processorTime() - this.since;
    this.since = undefined;
  }

  private leaveOut<Result>(work: () => Result) {
    if (this.since === undefined) return work();
    this.ms += processorTime() - this.since;
    this.since = undefined;
    const result = work();
    this.since = processorTime();
    return result;
  }

  /** Runs `run` in the app's engine and measures its processor time. */
  private enter(run: () => void) {
    if (this.hasEnded) return;
    Object.assign(this.realm, { run });
    this.measure(() => RUN_SCRIPT.runInContext(this.realm));
  }

  private post(text: string) {
    const work = { ms: this.ms, modules: this.modules };
    setImmediate(() => {
      this.work = work;
      this.emit('message', text);
    });
  }

  private setTimer(run: () => void, ms: number, repeats: boolean) {
    const timer = (repeats ? setInterval : setTimeout)(() => this.enter(run), ms);
    this.timers.add(timer);
    return timer;
  }

  private clearTimer(timer: NodeJS.Timeout) {
    clearTimeout(timer);
    this.timers.delete(timer);
  }

  postMessage(text: string) {
    setImmediate(() => this.enter(() => this.host.receive!(text)));
  }

  async terminate() {
    this.hasEnded = true;
    for (const timer of this.timers) clearTimeout(timer);
    return 0;
  }
}
