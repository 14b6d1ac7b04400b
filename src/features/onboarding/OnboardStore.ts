import { action, makeObservable, observable, observableRef } from 'mobx';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';

const LISTS = [
  'Screenplay Want to Watch',
  'Screenplay ✓ Watched',
  'Books Want to Read',
  'Books ✓ Read',
  'Podcasts Want to Listen',
  'Podcasts ✓ Listened',
  'All Items',
];

/** Stores which lists in My Stuff show an explanation. */
export class OnboardStore {
  myStuffExplainerTextEnabled = observable.map<string, boolean>();

  constructor() {
    makeObservable(this, {
      myStuffExplainerTextEnabled: observableRef,
      setMyStuffExplainerTextOff: action,
      enableMyStuffExplainerText: action,
      reset: action,
    });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  isMyStuffExplainerTextEnabled = (category: string, title: string) =>
    this.myStuffExplainerTextEnabled.get(`${category} ${title}`) ?? false;

  setMyStuffExplainerTextOff(category: string, title: string) {
    this.myStuffExplainerTextEnabled.set(`${category} ${title}`, false);
  }

  enableMyStuffExplainerText() {
    for (const list of LISTS) this.myStuffExplainerTextEnabled.set(list, true);
  }

  reset() {
    this.myStuffExplainerTextEnabled = observable.map();
  }
}
