import { Component } from 'react';
import { StatusBar, type StatusBarProps } from 'react-native';
import { statusBar, type BarStyle } from '@/platform/statusBar';
import { rest } from './fetchRest';

declare global {
  /** The app's one status bar, while it is drawn. */
  var KVStatusBar: KVBar | undefined;
}

/** What the rest of the app changes the status bar through. */
class KVBar extends Component<StatusBarProps> {
  override componentDidMount() {
    globalThis.KVStatusBar = this;
  }

  override componentWillUnmount() {
    if (globalThis.KVStatusBar === this) globalThis.KVStatusBar = undefined;
  }

  /** During a call the bar stays hidden under the call's own line, except on the event's screen. */
  setHidden(hidden: boolean) {
    const call = rest.here?.globalRootStore.liveEventStore.call;
    statusBar.setHidden(hidden || !!(call?.isOnCall && !call.viewingEventDetail));
  }

  setBarStyle(style: BarStyle) {
    statusBar.setBarStyle(style);
  }

  setBackgroundColor(colour: string) {
    statusBar.setBackgroundColor(colour);
  }

  setTranslucent(translucent: boolean) {
    statusBar.setTranslucent(translucent);
  }

  override render() {
    return <StatusBar {...this.props} />;
  }
}

export { KVBar as KVStatusBar };
