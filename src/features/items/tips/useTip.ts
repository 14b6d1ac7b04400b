import { useMemo, useState } from 'react';
import { commentEvents } from '@/analytics/events/comments';
import { CommentService } from '@/api/CommentService';
import { UserService } from '@/api/UserService';
import { identity } from '@/core/items/identity';
import { KVLogger } from '@/core/KVLogger';
import { nameOf } from '@/core/nameOf';
import { usePressGuard } from '@/core/pressGuard';
import { sentence } from '@/core/text/sentence';
import type { Comment, Done, Item } from '@/core/types';
import { useRichText } from '@/features/comments/components/richText/useRichText';
import { globalRootStore } from '@/features/stores/RootStore';
import { useStores } from '@/features/stores/StoreContext';
import { KVComment } from '@/records/comments/KVComment';
import { useDraft } from '@/session/useDraft';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';

interface Options {
  item: Item;
  club?: string;
  origin: string;
  /** Name of the screen. Identifies the draft, and tells analytics where new hashtags were created. */
  place: string;
  header: ReturnType<typeof NavigationHeaders.defaultHeader>;
  /** Label of the Send button in the header. */
  action: string;
  /** What the user was doing, such as "adding item". Used in the error message if the item can't be stored. */
  doing: string;
  /** Called once the user's record of the item exists and the text, if there is any, is being sent. */
  onStored(own: Item): void;
  onPosted(comment: Comment): void;
  /**
   * Called once the item is stored and the request to post the text, if there is any, has ended, even if it failed.
   * Called again after each retry.
   */
  onSettled?(own: Item): void;
}

interface Tip {
  /** The user's own record of the item. */
  item: Item;
  text: string;
  /** Ids of the mentioned users. */
  mentions: string[];
  club?: string;
  origin: string;
  onPosted(comment: Comment): void;
  onSettled?(own: Item): void;
}

/** Posts the text as a comment. The screen has already closed, so the error message has a button to try again. */
function postComment(tip: Tip) {
  const { item, text, mentions, club, origin, onPosted, onSettled } = tip;
  const { itemStore } = globalRootStore;
  const body = new KVComment({ comment: text, mentions });
  if (club) body.club = club;
  CommentService.comment(item._id!, body, (error, comment) => {
    onSettled?.(item);
    if (error || !comment) {
      const message = `${sentence(`There was an error posting your comment on ${nameOf(item)}`)} Please try again.`;
      return KVLogger.errorAlert('Oops!', message, () => postComment(tip));
    }
    // Text posted to a group isn't always the user's review of the item.
    if (comment.isInsight && comment.commentType !== 'post') itemStore.addTipToItemIfCurrent(item, comment);
    commentEvents.commentTracker({ type: 'Item', comment, item: item as object, origin });
    onPosted(comment);
  });
}

/**
 * Manages the text of a post about an item. Sending creates the user's record of the item, then posts the text if there
 * is any.
 */
export function useTip(options: Options) {
  const { item, club, origin, header, action } = options;
  const { itemStore } = useStores();
  const draft = useDraft([options.place, identity.getItemKey(item), club].filter(Boolean).join(' '));
  const { text, setText, discard } = draft;
  const richText = useRichText([], draft);
  const [isSending, setSending] = useState(false);

  const send = usePressGuard(() => {
    setSending(true);
    UserService.logInfluence(item);
    const tell: Done<Item> = (error, own) => {
      setSending(false);
      if (error || !own?._id) {
        const message = `${sentence(`There was an error ${options.doing} ${nameOf(item)}`)} Please try again.`;
        return KVLogger.errorAlert('Oops!', message, send);
      }
      if (text.trim()) {
        const mentions = richText.mentionsIn(text);
        const onPosted = (comment: Comment) => {
          discard(text);
          options.onPosted(comment);
        };
        postComment({ item: own, text, mentions, club, origin, onPosted, onSettled: options.onSettled });
        commentEvents.parseTextAndTrackTagCreation(text.trim(), options.place);
      } else options.onSettled?.(own);
      options.onStored(own);
    };
    // Override `club`, because `item` may be another user's post from a different group.
    itemStore.addItemForUserIfNeeded({ ...item, club }, tell, true);
  });

  useHeaderOptions(
    useMemo(
      () => ({ ...header, ...NavigationHeaders.rightTextAction(action, isSending ? null : send) }),
      [header, action, isSending, send],
    ),
  );
  return { richText, text, setText, isSending };
}
