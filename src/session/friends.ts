import type { Done } from '@/core/types';
import { identity } from '@/platform/identity';
import type { FacebookProfile } from './providerProfiles';
import { session } from './session';

/** More than anybody has: the network gives no page after the first. */
const LIMIT = '5000';

async function ask(fields: string, callback: Done<FacebookProfile[]>) {
  if (!session.user.facebookId) return callback(null, []);
  let friends: FacebookProfile[] = [];
  let failure: Error | null = null;
  try {
    const answer = await identity.graph<{ data?: FacebookProfile[] }>('me/friends', { fields, limit: LIMIT });
    friends = answer.data ?? [];
  } catch (error) {
    failure = error as Error;
  }
  callback(failure, friends);
}

/** The user's friends in the social network, of whom it names those who use this app. */
export const friends = {
  getFacebookFriends: (callback: Done<FacebookProfile[]>) =>
    void ask('id,name,email,first_name,last_name,gender,picture{url}', callback),
  getFBFriendsIds: (callback: Done<FacebookProfile[]>) => void ask('id', callback),
};
