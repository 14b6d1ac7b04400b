import { Invitations } from './users/Invitations';

/** Everything that the server does with accounts and people. */
export const UserService = new Invitations();
