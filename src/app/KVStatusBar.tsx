import { Component } from 'react';
import { StatusBar, type StatusBarProps } from 'react-native';
import { statusBar, type BarStyle } from '@/platform/statusBar';
import { rest } from './fetchRest';

declare global {
  var KVStatusBar: KVBar | undefined;
}

/** Lets other modules change the status bar through `globalThis.KVStatusBar`. */
class KVBar extends Component<StatusBarProps> {
  override componentDidMount() {
    globalThis.KVStatusBar = this;
  }

  override componentWillUnmount() {
    if (globalThis.KVStatusBar === this) globalThis.KVStatusBar = undefined;
  }

  /**
   * Hides or shows the status bar. It stays hidden during a live event, which has its own bar, except on the event's
   * screen.
   */
  setHidden(hidden: boolean) {
    const call = rest.here?.globalRootStore.liveEventStore.call;
    statusBar.setHidden(hidden || !!(call?.isOnCall && !call.viewingEventDetail));
  }

  setBarStyle(style: BarStyle) {
    statusBar.setBarStyle(style);
  }

  setBackgroundColor(color: string) {
    statusBar.setBackgroundColor(color);
  }

  setTranslucent(translucent: boolean) {
    statusBar.setTranslucent(translucent);
  }

  override render() {
    return <StatusBar {...this.props} />;
  }
}

export { KVBar as KVStatusBar };
