import { MentionHelper } from '@/core/MentionHelper';
import type { Done, User } from '@/core/types';
import { CoreService } from './CoreService';
import { inQuery } from './fillRoute';
import { route } from './route';

/** Finds people by the handle that is being typed. */
class Mentions extends CoreService {
  autocomplete(text: string, done: Done<User[]>) {
    const url = route('autocompleteMentionPath') + inQuery(MentionHelper.cleanMention(text));
    this.get<{ users: User[] }>(url, ({ error, users }) => done(error, users ?? []));
  }
}

export const MentionService = new Mentions();
