import { Habits } from './users/Habits';

/** Everything that the server does with accounts and people. */
export const UserService = new Habits();
