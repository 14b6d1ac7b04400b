import { AppState, Platform } from 'react-native';
import { UserService } from '@/api/UserService';
import { http } from '@/platform/http';
import { phase } from '@/session/phase';

const INTERVAL_MS = 30_000;

/** Browsers receive no push notifications, so they refetch the number on the bell while the app is visible. */
export function followUnread() {
  if (Platform.OS !== 'web') return;
  setInterval(() => {
    if (phase.current === 'main' && AppState.currentState === 'active' && !http.isOffline())
      UserService.fetchUnreadCounts();
  }, INTERVAL_MS);
}
