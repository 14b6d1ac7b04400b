import { AppState, LogBox } from 'react-native';
import { telemetry } from '@/analytics/telemetry';
import { AnimationHelper } from '@/core/AnimationHelper';
import { TraceHelper } from '@/core/traces/TraceHelper';
import { CommentManager } from '@/features/comments/CommentManager';
import { shell } from '@/platform/shell';
import { videoCache } from '@/session/cache/videoCache';
import { countSession } from '@/session/countSession';
import { running } from '@/session/process';
import { AppInitializer } from './AppInitializer';
import { connect } from './connect';
import { followOtherWindows } from './followOtherWindows';
import { followSession, leaveStart } from './followSession';
import { HeartbeatManager } from './HeartbeatManager';
import { onAppState } from './onAppState';

async function countStart() {
  const count = await countSession('Session Number');
  running.sessionNumber = count;
  telemetry.setMixpanelCommonProperty({ 'Session Number': count, Interface: 'app' });
}

/** Starts the app; the returned function stops what listens. */
export function launch() {
  connect();
  LogBox.ignoreAllLogs();
  shell.lockPortrait();
  const trace = TraceHelper.startTrace('app_load');
  const appState = AppState.addEventListener('change', (state) => void onAppState(state));
  const stopFollowing = [followSession(), followOtherWindows()];
  AnimationHelper.initializeLayoutAnimations();
  CommentManager.setup();

  void AppInitializer.beginInitializationSequence(() => {
    leaveStart();
    void trace.then(TraceHelper.stopTrace);
    void countStart();
    void onAppState('active', true);
  });
  void videoCache.checkAndClearVideoCache();

  return () => {
    HeartbeatManager.stop();
    appState.remove();
    stopFollowing.forEach((stop) => stop());
    CommentManager.unload();
  };
}
