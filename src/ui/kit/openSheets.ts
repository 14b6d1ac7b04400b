import { action, makeObservable, observable } from 'mobx';

/** Counts the sheets at the bottom of the window, so that floating elements can make room for them. */
class OpenSheets {
  count = 0;

  constructor() {
    makeObservable<this, 'change'>(this, { count: observable, change: action });
  }

  /** Call this when a sheet opens, and call the returned function once it has closed. */
  add = () => {
    this.change(1);
    return () => this.change(-1);
  };

  private change(by: number) {
    this.count += by;
  }
}

export const openSheets = new OpenSheets();
