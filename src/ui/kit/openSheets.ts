import { action, makeObservable, observable } from 'mobx';

/** Counts the sheets that lie over the lower edge of the window, so that what floats there can make room. */
class OpenSheets {
  count = 0;

  constructor() {
    makeObservable<this, 'change'>(this, { count: observable, change: action });
  }

  /** A sheet opens. The returned function tells that it has gone. */
  add = () => {
    this.change(1);
    return () => this.change(-1);
  };

  private change(by: number) {
    this.count += by;
  }
}

export const openSheets = new OpenSheets();
