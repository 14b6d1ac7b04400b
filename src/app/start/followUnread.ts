import { AppState } from 'react-native';
import { UserService } from '@/api/UserService';
import { http } from '@/platform/http';
import { phase } from '@/session/phase';

const INTERVAL_MS = 30_000;

/**
 * Regularly refetches the number on the bell while the app is visible, because browsers receive no push notifications,
 * nor do phones whose user hasn't allowed them.
 */
export function followUnread() {
  setInterval(() => {
    if (phase.current === 'main' && AppState.currentState === 'active' && !http.isOffline())
      UserService.fetchUnreadCounts();
  }, INTERVAL_MS);
}
