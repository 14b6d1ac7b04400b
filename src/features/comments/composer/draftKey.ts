import { identity } from '@/core/items/identity';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { recordOf } from '@/core/refs';
import { drafts } from '@/session/drafts';
import { ownership } from '@/session/ownership';
import { targetOf } from './commentTargets';
import { isInProgress } from './useInProgress';

export const authorOf = ({ replyingTo }: ComposeRequest) => recordOf(replyingTo?.commentSourceUser);

/**
 * Returns the initial text. If the user responds to another person's reply, the text mentions that person, because both
 * replies are displayed at the same level.
 */
export function initialText(request: ComposeRequest) {
  const author = request.parent ? authorOf(request) : undefined;
  return request.placeholderText ?? (author?.handle && !ownership.isOwner(author._id) ? `@${author.handle} ` : '');
}

export function draftKey(request: ComposeRequest) {
  const { replyingTo, item, list } = request;
  if (replyingTo?._id) return `comment ${replyingTo._id}`;
  const id = targetOf(request)?.subject._id ?? (item && identity.getItemKey(item));
  // What the user types in a private list must not appear in other lists that contain the item.
  return item && list ? `comment ${id} in ${list._id}` : `comment ${id}`;
}

/**
 * Moves the draft when the user decides to comment on something else, unless the draft is being sent or the new target
 * already has one.
 */
export function moveDraft(from: ComposeRequest, to: ComposeRequest) {
  const [before, after] = [draftKey(from), draftKey(to)];
  const draft = drafts.get(before);
  if (before === after || isInProgress(`text ${before}`)) return;
  if (!draft || draft.text === initialText(from) || drafts.get(after)) return;
  // Replace the mention that the text begins with, because it names the person whose reply was being answered.
  const start = initialText(from);
  const text = draft.text.startsWith(start) ? draft.text.slice(start.length) : draft.text;
  drafts.save(after, { ...draft, text: initialText(to) + text });
  drafts.discard(before);
}

/**
 * Stores the attached item in the draft, or removes it if `attachedItem` is null. If `attachedItem` is undefined,
 * returns the request with the item that was attached when the user closed the field.
 */
export function withDraftedItem(request: ComposeRequest): ComposeRequest {
  const { attachedItem, onAddAttachment } = request;
  const key = draftKey(request);
  const draft = drafts.get(key);
  if (attachedItem !== undefined) drafts.save(key, { text: '', ...draft, item: attachedItem ?? undefined });
  else if (onAddAttachment && draft?.item) return { ...request, attachedItem: draft.item };
  return request;
}
