import type { Done } from '@/core/types';
import { identity } from '@/platform/identity';
import type { FacebookProfile } from './providerProfiles';
import { session } from './session';

/** Only the first page of friends is read, so request as many as anyone can have. */
const LIMIT = '5000';

async function requestFriends(fields: string, callback: Done<FacebookProfile[]>) {
  if (!session.user.facebookId) return callback(null, []);
  let friends: FacebookProfile[] = [];
  let failure: Error | null = null;
  try {
    const response = await identity.graph<{ data?: FacebookProfile[] }>('me/friends', { fields, limit: LIMIT });
    friends = response.data ?? [];
  } catch (error) {
    failure = error as Error;
  }
  callback(failure, friends);
}

/** The user's Facebook friends. The API returns only those who use this app. */
export const friends = {
  getFacebookFriends: (callback: Done<FacebookProfile[]>) =>
    void requestFriends('id,name,email,first_name,last_name,gender,picture{url}', callback),
  getFBFriendsIds: (callback: Done<FacebookProfile[]>) => void requestFriends('id', callback),
};
