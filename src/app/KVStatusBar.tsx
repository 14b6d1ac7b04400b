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
   * Hides or shows the status bar. During a live event, all screens but the event's hide it, because they display a bar
   * about the event in its place.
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
