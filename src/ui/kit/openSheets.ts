import { action, makeObservable, observable } from 'mobx';

/** Counts the sheets at the bottom of the window, so that floating elements can make space. */
class OpenSheets {
  count = 0;

  constructor() {
    makeObservable<this, 'change'>(this, { count: observable, change: action });
  }

  /** Call it when a sheet opens, and the returned function when it has closed. */
  add = () => {
    this.change(1);
    return () => this.change(-1);
  };

  private change(by: number) {
    this.count += by;
  }
}

export const openSheets = new OpenSheets();
