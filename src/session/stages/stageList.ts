import { CacheManager } from '../cache/CacheManager';
import { session } from '../session';
import { defaultStages, type Stage } from './defaultStages';

const KEY = 'user.onboarding_status_26';

/** A damaged list counts as none. */
const isList = (kept: unknown): kept is Stage[] =>
  Array.isArray(kept) && kept.length > 0 && kept.every((stage: Stage | null) => typeof stage?.id === 'string');

let stages = defaultStages();
/** What changed while the stored list was being read: it counts for that list too. */
let waiting: ((list: Stage[]) => void)[] | null = null;

const save = () => CacheManager.setItem(KEY, stages);

function change(apply: (list: Stage[]) => void) {
  apply(stages);
  if (waiting) waiting.push(apply);
  else save();
}

const mark = (ids: string[], complete: boolean) =>
  change((list) => {
    for (const id of ids) {
      const stage = list.find((one) => one.id === id);
      if (stage) stage.complete = complete;
      else list.push({ id, complete });
    }
  });

/** How far the user has come with the hints and questions of the first weeks. Kept on the device. */
export const stageList = {
  async load() {
    const sameSession = session.watch();
    waiting ??= [];
    const stored = await CacheManager.getItemWithPromise(KEY);
    const missed = waiting ?? [];
    waiting = null;
    if (!sameSession()) return;
    if (isList(stored)) {
      stages = stored;
      missed.forEach((apply) => apply(stages));
    }
    if (!isList(stored) || missed.length) save();
  },

  /** What is stored goes with the rest of the user's data. */
  reset() {
    stages = defaultStages();
    waiting &&= [];
  },

  /** All of them, in their order. */
  get all() {
    return stages;
  },
  find: (id: string) => stages.find((stage) => stage.id === id),
  save,

  isComplete: (id: string) => !!stageList.find(id)?.complete,
  complete: (...ids: string[]) => mark(ids, true),
  /** It is still to come, or comes again. */
  undo: (id: string) => mark([id], false),
  remove: (ids: string[]) =>
    change((list) => {
      for (const id of ids) {
        const at = list.findIndex((stage) => stage.id === id);
        if (at >= 0) list.splice(at, 1);
      }
    }),

  /** A new account has most of them before it. */
  startAnew: () =>
    change((list) => {
      for (const stage of list) stage.complete = !!stage.newUserComplete;
    }),
};
