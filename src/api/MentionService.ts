import { MentionHelper } from '@/core/MentionHelper';
import type { Done, User } from '@/core/types';
import { request } from './CoreService';
import { inQuery } from './fillRoute';
import { appendTo, route } from './route';

export const MentionService = {
  autocomplete(text: string, done: Done<User[]>) {
    const url = appendTo(route('autocompleteMentionPath'), inQuery(MentionHelper.cleanMention(text)));
    request.get(url, ({ error, users }) => done(error, users ?? []));
  },
};
