import { MentionHelper } from '@/core/MentionHelper';
import type { Done, User } from '@/core/types';
import { request } from './CoreService';
import { inQuery } from './fillRoute';
import { route } from './route';

/** Suggests users while a handle is being typed. */
export const MentionService = {
  autocomplete(text: string, done: Done<User[]>) {
    const url = route('autocompleteMentionPath') + inQuery(MentionHelper.cleanMention(text));
    request.get<{ users: User[] }>(url, ({ error, users }) => done(error, users ?? []));
  },
};
