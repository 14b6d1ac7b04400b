import type { AppConfig, User } from '@/core/types';
import { session } from './session';

/**
 * Functions that lower layers call but can't import, because they belong to the account feature. Set at startup, in
 * `app/start/connect.ts`.
 */
export const accountState = {
  logOut: (): void => {},
  /** Merges fields into the signed-in user's record, emits an event, stores the record and passes it to `done`. */
  setCurrentUser: (_fields?: Partial<User> | null, done?: (user: User) => void): void => done?.(session.user),
  /** Stores the signed-in user's record without emitting an event. */
  saveCurrentUser: (): void => {},
  /** Merges a configuration into the current one, saves it and passes the result to `done`. */
  setAppConfig: (config: AppConfig, done?: (config: AppConfig) => void): void => done?.(config),
};
