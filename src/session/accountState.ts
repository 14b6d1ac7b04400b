import type { AppConfig, User } from '@/core/types';
import { session } from './session';

/**
 * Session operations that the services need but can't import, since they are implemented above them. Injected at
 * start-up.
 */
export const accountState = {
  logOut: (): void => {},
  /** Merges fields into the signed-in user's record, saves and announces it, then passes it to `done`. */
  setCurrentUser: (_fields?: Partial<User> | null, done?: (user: User) => void): void => done?.(session.user),
  /** Saves the signed-in user's record without announcing it. */
  saveCurrentUser: (): void => {},
  /** Merges a configuration into the current one, saves it and passes the result to `done`. */
  setAppConfig: (config: AppConfig, done?: (config: AppConfig) => void): void => done?.(config),
};
