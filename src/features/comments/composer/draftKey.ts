import { identity } from '@/core/items/identity';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import type { User } from '@/core/types';
import { drafts } from '@/session/drafts';
import { targetOf } from './commentTargets';
import { isUnderWay } from './useUnderWay';

export const authorOf = ({ replyingTo }: ComposeRequest) =>
  typeof replyingTo?.commentSourceUser === 'object' ? (replyingTo.commentSourceUser as User) : undefined;

/** An answer to an answer stands beside it, so it begins with whom it is for. */
export function startOf(request: ComposeRequest) {
  const handle = request.parent && authorOf(request)?.handle;
  return request.placeholderText ?? (handle ? `@${handle} ` : '');
}

/** What a text is for. Two things share no text. */
export function draftKey(request: ComposeRequest) {
  const subject = targetOf(request)?.subject;
  const id = request.replyingTo?._id ?? subject?._id ?? (request.item && identity.getItemKey(request.item));
  return `comment ${id}`;
}

/**
 * The user has aimed what they are writing at something else: the text comes along, unless there is one already, or it
 * has been sent.
 */
export function carryOver(from: ComposeRequest, to: ComposeRequest) {
  const [before, after] = [draftKey(from), draftKey(to)];
  const draft = drafts.of(before);
  if (before === after || isUnderWay(`text ${before}`)) return;
  if (!draft || draft.text === startOf(from) || drafts.of(after)) return;
  drafts.keep(after, draft);
  drafts.drop(before);
}
