import type { Done, Item, List, User } from '@/core/types';
import { session } from '@/session/session';
import { field, nobody, promisedReply, whole } from '../answers';
import type { Answer, Reply } from '../CoreService';
import { route } from '../route';
import { Friends } from './Friends';

type Success = { success: boolean };
type Found = Reply<{ result: User | null }>;

interface Invited {
  contactsViaPhone: string[];
  contactsViaEmail: string[];
  optionalMessage?: string;
  callback?: Done<boolean>;
}

/** The address book, invitations, and what people send each other. */
export class Invitations extends Friends {
  uploadContacts(contacts: object[], done?: (success?: boolean) => void) {
    const url = route('uploadContactsPath', { userId: session.userId });
    this.post<Success>(url, { contacts }, ({ success }) => done?.(success));
  }

  getFriendsFromContacts(done: Done<User[]>) {
    this.get(route('contactFriendsPath', { userId: session.userId }), this.answerUsers(done));
  }

  /** Gives failed replies too. */
  reverseSearchUsersWithEmail(email: string): Promise<Found> {
    return new Promise((resolve) => this.get(route('reverseEmailSearchPath', { email }), resolve));
  }

  reverseSearchUsersWithPhone(phone: string): Promise<Found> {
    return new Promise((resolve) => this.get(route('reversePhoneSearchPath', { phone }), resolve));
  }

  inviteByEmail(inviteEmails: string[], done?: Done<Reply>) {
    this.post(route('inviteUsersByEmailPath', { userId: session.userId }), { inviteEmails }, whole(done));
  }

  inviteContacts({ contactsViaPhone, contactsViaEmail, optionalMessage, callback }: Invited) {
    const { firstName, _id, handle } = session.user;
    const body = {
      user: { name: firstName, _id, handle },
      phoneNumbers: contactsViaPhone,
      emails: contactsViaEmail,
      ...(optionalMessage && { optionalMessage }),
    };
    this.post(route('inviteContactsPath', { userId: _id }), body, field('success', callback));
  }

  /** Fails with `{error}`. */
  async sendPersonalInvites(contacts: object[]) {
    const { success } = await promisedReply((answer: Answer<Success>) =>
      this.post(route('personalInvitesPath'), { contacts }, answer),
    );
    return { success };
  }

  /** Makes the user and the one who invited them follow each other. */
  autoFollowFromPersonalInvite(followId: string, done: Answer<{ user: User }>) {
    this.post(route('autofollowFromPersonalInvitePath'), { followId }, done);
  }

  /** Counts the user's sign-up for the one who brought them here. */
  addUserToReferredUsers(referrerId: string, done?: Done<boolean>) {
    const url = route('addUserToReferredUsersPath', { userId: referrerId });
    this.post(url, { signedupUserId: session.userId }, field('success', done));
  }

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
    this.post<Success>(route('directMessageItemPath'), body, ({ success }) => done(success));
  }

  deleteItemDirectMessage(dmId: string) {
    this.delete(route('removeDirectMessagePath', { dmId }), nobody);
  }

  /** Sends a profile to followers. */
  sendToFollowers(userId: string, followerIds: string[], done: Done<User>) {
    this.post(route('userSendToFollowerPath', { userId }), { followerIds }, this.answerUser(done));
  }

  /** Answers before the server does: nobody waits for it. */
  influencedBy(userId: string, category: string, done?: Done<true>) {
    done?.(null, true);
    this.get(route('influencedByPath', { userId, category }), nobody);
  }

  /** Tells the server whose item or list the user has taken up. */
  logInfluence({ sourceUser, owner, categories }: Pick<Item, 'sourceUser' | 'categories'> & Pick<List, 'owner'>) {
    const source = sourceUser ?? owner;
    const userId = typeof source === 'object' ? source?._id : source;
    const category = Array.isArray(categories) ? categories[0] : undefined;
    if (userId && userId !== session.userId && category) this.influencedBy(userId, category);
  }
}
