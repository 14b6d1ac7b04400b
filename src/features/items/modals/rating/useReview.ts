import { useEffect, useRef, useState } from 'react';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import { CommentService } from '@/api/CommentService';
import { MentionService } from '@/api/MentionService';
import { KVLogger } from '@/core/KVLogger';
import { handlesIn, MentionHelper, withoutFullStop } from '@/core/MentionHelper';
import { messageOf, NO_REASON } from '@/core/messageOf';
import { idOf } from '@/core/refs';
import type { Comment, Done, Failure, Item, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useMentioned } from '@/features/comments/components/richText/useMentioned';
import { noteSent } from '@/features/comments/components/useSentInView';
import { itemSharing } from '@/features/sharing/itemSharing';
import { useStores } from '@/features/stores/StoreContext';
import { createScreenCheck } from '@/nav/navigationRef';
import type { RouteParams } from '@/nav/params';
import { startGrace } from '@/platform/doubleTaps';
import { KVComment } from '@/records/comments/KVComment';
import { threads } from '@/records/comments/threads';
import { drafts } from '@/session/drafts';
import { session } from '@/session/session';
import { draftKey, reviewOf } from './reviewOf';

interface Options {
  /** The item as the caller passed it. */
  item: Item;
  /** The user's own record of the item. */
  own: Item;
  /** The user's group post that the review is for. It has no review yet, even if the user has reviewed the item. */
  post?: RouteParams['StarRatingModal']['post'];
  origin: string;
  enableShareModal?: boolean;
  onDone(): void;
  /** Called instead of `onDone` if there is nothing to send. */
  onNothing(): void;
}

/** Delay between closing the rating tray and opening the share tray. */
const SHARE_DELAY_MS = 700;
const MAX_LENGTH = 2000;

/** Looks up the mentioned users by their handles, because this text field has no type-ahead to select them from. */
function findNamed(text: string, done: (people: User[]) => void) {
  const handles = new Set(handlesIn(text).map(withoutFullStop));
  const found: User[] = [];
  let pending = handles.size;
  if (!pending) return done(found);
  for (const handle of handles) {
    MentionService.autocomplete(handle, (_error, people) => {
      found.push(...(people ?? []));
      pending -= 1;
      if (!pending) done(found);
    });
  }
}

/** Manages and sends the text of a review. Keeps it as a draft until the server has stored it. */
export function useReview({ item, own, post: groupPost, origin, enableShareModal, onDone, onNothing }: Options) {
  const { itemStore } = useStores();
  const key = draftKey(item, groupPost);
  const [typed, setTyped] = useState(() => drafts.get(key)?.text ?? null);
  const [isSending, setSending] = useState(false);
  const before = groupPost ? null : reviewOf(own);
  const text = typed ?? before?.comment ?? '';
  // A review that was written as a comment can be longer than `MAX_LENGTH`. Don't truncate it.
  const maxLength = Math.max(MAX_LENGTH, before?.comment?.length ?? 0);
  const named = useMentioned([before ?? undefined]);

  const offersShare = useRef(false);
  const share = useStable(() =>
    itemSharing.showItemSharePreviewTray({ item: own, origin, addTipContext: true, extraProps: {} }),
  );
  useEffect(
    () => () => {
      if (!offersShare.current) return;
      // The page below the tray is visible again. Don't open the share tray if the user leaves that page during the
      // delay.
      const isSameScreen = createScreenCheck();
      setTimeout(
        session.unlessEnded(() => {
          if (!isSameScreen()) return;
          startGrace();
          share();
        }),
        SHARE_DELAY_MS,
      );
    },
    [share],
  );

  function post(people: User[], done: Done<Comment>) {
    // A comment needs the user's own record of the item. `addItemForUserIfNeeded` waits for a pending rating, which may
    // create the record.
    const write: Done<Item> = (error, record) => {
      if (error || !record?._id) return done(error ?? NO_REASON);
      const mentions = MentionHelper.getMentions({ mentions: people, text });
      const review = new KVComment({ isInsight: true, comment: text, mentions });
      if (groupPost?.club) review.club = idOf(groupPost.club);
      CommentService.comment(record._id, review, done);
    };
    itemStore.addItemForUserIfNeeded(own, write, true);
  }

  function update(id: string, people: User[], done: Done<Comment>) {
    const mentions = MentionHelper.getMentions({ mentions: [...named, ...people], text, before: before?.mentions });
    CommentService.updateComment(id, { ...own.latestInsight, comment: text, mentions }, done);
  }

  function showError(error?: Failure | null) {
    setSending(false);
    KVLogger.errorAlert('Oops!', messageOf(error, 'There was an error saving your review. Please try again.'));
  }

  function send() {
    if (typed === null || !typed.trim()) return onNothing();
    setSending(true);
    const callback: Done<Comment> = (error, comment) => {
      if (error || !comment) return showError(error);
      drafts.discard(key);
      if (groupPost) threads.upsert([comment], groupPost._id);
      if (comment.commentType !== 'post') itemStore.addTipToItemIfCurrent(item, comment);
      if (!before) {
        noteSent(comment);
        RatingTracking.reviewComplete({ item: own, origin, addTipContext: true });
        offersShare.current = !!enableShareModal;
      }
      onDone();
    };
    findNamed(text, (people) => {
      if (before?.id) update(before.id, people, callback);
      else post(people, callback);
    });
  }

  const setText = (next: string) => {
    drafts.save(key, { text: next });
    setTyped(next);
  };

  return { text, setText, maxLength, isSending, canSend: !isSending && !!text.trim(), send };
}

export type Review = ReturnType<typeof useReview>;
