import { appSettings } from './users/appSettings';
import { following } from './users/following';
import { friendFinding } from './users/friendFinding';
import { habits } from './users/habits';
import { invitations } from './users/invitations';
import { ownThings } from './users/ownThings';
import { profiles } from './users/profiles';
import { signIn } from './users/signIn';
import { taste } from './users/taste';

export const UserService = {
  ...signIn,
  ...profiles,
  ...appSettings,
  ...following,
  ...ownThings,
  ...taste,
  ...habits,
  ...friendFinding,
  ...invitations,
};
