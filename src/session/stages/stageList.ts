import { CacheManager } from '../cache/CacheManager';
import { session } from '../session';
import { defaultStages, type Stage } from './defaultStages';

const KEY = 'user.onboarding_status_26';

const isList = (kept: unknown): kept is Stage[] =>
  Array.isArray(kept) && kept.length > 0 && kept.every((stage: Stage | null) => typeof stage?.id === 'string');

let stages = defaultStages();
/** Changes made while the stored list is loading; they are applied to it afterward. */
let waiting: ((list: Stage[]) => void)[] | null = null;

const save = () => CacheManager.setItem(KEY, stages);

function change(apply: (list: Stage[]) => void) {
  const own = stages;
  apply(own);
  if (waiting) return void waiting.push(apply);
  CacheManager.editItem<Stage[]>(KEY, (stored) => {
    if (!isList(stored)) return own;
    apply(stored);
    return stored;
  });
}

const mark = (ids: string[], complete: boolean) =>
  change((list) => {
    for (const id of ids) {
      const stage = list.find((one) => one.id === id);
      if (stage) stage.complete = complete;
      else list.push({ id, complete });
    }
  });

/** The user's onboarding progress, stored on the device. */
export const stageList = {
  async load() {
    const isSameSession = session.createCheck();
    waiting ??= [];
    const stored = await CacheManager.getItemWithPromise(KEY);
    const missed = waiting ?? [];
    waiting = null;
    if (!isSameSession()) return;
    if (isList(stored)) {
      stages = stored;
      missed.forEach((apply) => apply(stages));
    }
    if (!isList(stored) || missed.length) save();
  },

  /** Resets only the copy in memory. The stored list is deleted with the user's other data. */
  reset() {
    stages = defaultStages();
    waiting &&= [];
  },

  get all() {
    return stages;
  },
  find: (id: string) => stages.find((stage) => stage.id === id),
  save,

  isComplete: (id: string) => !!stageList.find(id)?.complete,
  complete: (...ids: string[]) => mark(ids, true),
  markIncomplete: (id: string) => mark([id], false),
  remove: (ids: string[]) =>
    change((list) => {
      for (const id of ids) {
        const at = list.findIndex((stage) => stage.id === id);
        if (at >= 0) list.splice(at, 1);
      }
    }),

  resetForNewAccount: () =>
    change((list) => {
      for (const stage of list) stage.complete = !!stage.newUserComplete;
    }),
};
