import { AppState, LogBox, Platform } from 'react-native';
import { telemetry } from '@/analytics/telemetry';
import { AnimationHelper } from '@/core/AnimationHelper';
import { TraceHelper } from '@/core/traces/TraceHelper';
import { CommentManager } from '@/features/comments/CommentManager';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { shell } from '@/platform/shell';
import { startPicture } from '@/platform/startPicture';
import { videoCache } from '@/session/cache/videoCache';
import { countSession } from '@/session/countSession';
import { processState } from '@/session/processState';
import { AppInitializer } from './AppInitializer';
import { connect } from './connect';
import { followOtherWindows } from './followOtherWindows';
import { followSession, finishInterruptedSignIn, enterFirstPhase } from './followSession';
import { followUnread } from './followUnread';
import { onAppState } from './onAppState';

async function countStart() {
  const count = await countSession('Session Number');
  processState.sessionNumber = count;
  telemetry.setMixpanelCommonProperty({ 'Session Number': count, Interface: 'app' });
}

let launched = false;

/**
 * Starts the app once. To save memory, or because the text size has changed, Android may close the window while the app
 * keeps running. So nothing here stops when the window closes, and the next window shows the current phase.
 */
export function launch() {
  if (launched) {
    if (!startPicture.isShown()) startPicture.leave();
    finishInterruptedSignIn();
    void DeeplinkManager.followNewWindow();
    return;
  }
  launched = true;
  connect();
  LogBox.ignoreAllLogs();
  const trace = TraceHelper.startTrace('app_load');
  // Android also reports the start as a change to "active". Ignore it, because the end of the startup sequence handles
  // the start.
  let isStarting = true;
  AppState.addEventListener('change', (state) => {
    if (state !== 'active' || !isStarting) void onAppState(state);
  });
  followSession();
  followOtherWindows();
  followUnread();
  CommentManager.setup();
  if (Platform.OS !== 'web') void videoCache.checkAndClearVideoCache();

  void AppInitializer.beginInitializationSequence(() => {
    enterFirstPhase();
    void trace.then(TraceHelper.stopTrace);
    void countStart();
    isStarting = false;
    void onAppState('active', true);
  });
  void startPicture.hasLeft.then(() => {
    shell.lockPortrait();
    shell.onReconnect(() => void onAppState('active'));
    AnimationHelper.initializeLayoutAnimations();
  });
}
