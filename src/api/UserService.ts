import { AppSettings } from './users/AppSettings';

/** Everything that the server does with accounts and people. */
export const UserService = new AppSettings();
