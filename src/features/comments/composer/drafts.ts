import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { session } from '@/session/session';
import { targetOf } from './commentTargets';

const texts = new Map<string, string>();

/** What the text is for. Two things share no text. */
export const draftKey = (request: ComposeRequest) =>
  `${session.epoch} ${request.replyingTo?._id ?? targetOf(request)?.subject._id ?? ''}`;

/** Comments that were begun: the field closes at a careless touch, and the text is there when it opens again. */
export const drafts = {
  of: (key: string) => texts.get(key),
  keep: (key: string, text: string) => void texts.set(key, text),
  drop: (key: string) => void texts.delete(key),
};
