import type { AppConfig, User } from '@/core/types';
import { session } from './session';

/** What the services ask of the session above them. Joined at start-up. */
export const accountState = {
  logOut: (): void => {},
  /** Merges fields into the signed-in user's record, keeps and announces it, then answers with it. */
  setCurrentUser: (_fields?: Partial<User> | null, done?: (user: User) => void): void => done?.(session.user),
  /** Keeps the signed-in user's record as it stands, without announcing it. */
  saveCurrentUser: (): void => {},
  /** Merges a configuration over the one in force, keeps it, then answers with the result. */
  setAppConfig: (config: AppConfig, done?: (config: AppConfig) => void): void => done?.(config),
};
