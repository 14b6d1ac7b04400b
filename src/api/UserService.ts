import { OwnThings } from './users/OwnThings';

/** Everything that the server does with accounts and people. */
export const UserService = new OwnThings();
