import { idOf } from '@/core/refs';
import type { Done, Item, List, User } from '@/core/types';
import { session } from '@/session/session';
import { field, noop, wholeReply } from '../callbacks';
import { request, type Reply } from '../CoreService';
import { promisedReply } from '../promised';
import { route } from '../route';
import { storedUsers, userField } from './callbacks';

type Found = Reply<{ result: User[] | null }>;

interface Invited {
  contactsViaPhone: string[];
  contactsViaEmail: string[];
  optionalMessage?: string;
  callback?: Done<boolean>;
}

export const invitations = {
  uploadContacts(contacts: object[], done?: (success?: boolean) => void) {
    const url = route('uploadContactsPath', { userId: session.userId });
    request.post(url, { contacts }, ({ success }) => done?.(success));
  },

  getFriendsFromContacts(done: Done<User[]>) {
    request.get(route('contactFriendsPath', { userId: session.userId }), storedUsers(done));
  },

  /** Resolves even if the request fails; check `error`. */
  reverseSearchUsersWithEmail(email: string): Promise<Found> {
    return new Promise((resolve) => request.get(route('reverseEmailSearchPath', { email }), resolve));
  },

  reverseSearchUsersWithPhone(phone: string): Promise<Found> {
    return new Promise((resolve) => request.get(route('reversePhoneSearchPath', { phone }), resolve));
  },

  inviteByEmail(inviteEmails: string[], done?: Done<Reply>) {
    request.post(route('inviteUsersByEmailPath', { userId: session.userId }), { inviteEmails }, wholeReply(done));
  },

  inviteContacts({ contactsViaPhone, contactsViaEmail, optionalMessage, callback }: Invited) {
    const { firstName, _id, handle } = session.user;
    const body = {
      user: { name: firstName, _id, handle },
      phoneNumbers: contactsViaPhone,
      emails: contactsViaEmail,
      ...(optionalMessage && { optionalMessage }),
    };
    request.post(route('inviteContactsPath', { userId: _id }), body, field('success', callback));
  },

  /** Rejects with `{error}`. */
  async sendPersonalInvites(contacts: object[]) {
    const { success } = await promisedReply.post(route('personalInvitesPath'), { contacts });
    return { success };
  },

  /** Credits the user's sign-up to their referrer. */
  addUserToReferredUsers(referrerId: string, done?: Done<boolean>) {
    const url = route('addUserToReferredUsersPath', { userId: referrerId });
    request.post(url, { signedupUserId: session.userId }, field('success', done));
  },

  sendItemDirectMessage(
    item: Item,
    targetUserIds: string[],
    message: string | null | undefined,
    originalMessage: string | null | undefined,
    done: (success?: boolean) => void,
  ) {
    const body = {
      sourceUserId: session.userId,
      targetUserIds,
      item,
      ...(message && { message }),
      ...(originalMessage && { originalMessage }),
    };
    request.post(route('directMessageItemPath'), body, ({ success }) => done(success));
  },

  deleteItemDirectMessage(dmId: string) {
    request.delete(route('removeDirectMessagePath', { dmId }), noop);
  },

  /** Shares a profile with followers. */
  sendToFollowers(userId: string, followerIds: string[], done: Done<User>) {
    request.post(route('userSendToFollowerPath', { userId }), { followerIds }, userField(done));
  },

  /** Fire and forget: calls back immediately. */
  influencedBy(userId: string, category: string, done?: Done<true>) {
    done?.(null, true);
    request.get(route('influencedByPath', { userId, category }), noop);
  },

  /** Tells the server which user led the signed-in user to this item or list. */
  logInfluence({ sourceUser, owner, categories }: Pick<Item, 'sourceUser' | 'categories'> & Pick<List, 'owner'>) {
    const source = sourceUser ?? owner;
    const userId = idOf(source);
    const category = Array.isArray(categories) ? categories[0] : undefined;
    if (userId && userId !== session.userId && category) invitations.influencedBy(userId, category);
  },
};
