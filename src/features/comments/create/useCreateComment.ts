import { useState } from 'react';
import { commentEvents } from '@/analytics/events/comments';
import { CommentService } from '@/api/CommentService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { messageOf } from '@/core/messageOf';
import { NotificationEvent } from '@/core/models/NotificationEvent';
import { usePressGuard } from '@/core/pressGuard';
import type { Comment, Done } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { popToTop } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { KVComment } from '@/records/comments/KVComment';
import { itemRecords } from '@/records/items/records';
import { useCanceledEdit, useDraft } from '@/session/useDraft';
import { useMentioned } from '../components/richText/useMentioned';
import { useRichText } from '../components/richText/useRichText';
import { draftKey } from '../composer/draftKey';
import { sendComment } from '../composer/sendComment';
import { usePhotoChoice } from '../composer/usePhotoChoice';

const MAX_LENGTH = 2000;

export function useCreateComment({ navigation, route }: ScreenProps<'CreateComment'>) {
  const { item, list, ask, suggestion, commentId, comment, callback, fromActionModal } = route.params ?? {};
  const origin = route.params?.origin || 'CreateComment';
  const { itemStore } = useStores();
  const key = `${comment ? 'edit' : 'write'} ${commentId ?? draftKey({ item, list, ask, suggestion })}`;
  const draft = useDraft(key, comment?.comment, comment?.imageURLs?.[0]);
  const { text, image } = draft;
  const richText = useRichText(useMentioned([comment]), draft);
  const photo = usePhotoChoice(key, draft.setImage);
  const [isSending, setSending] = useState(false);
  useCanceledEdit(!!comment && !photo.isBusy, isSending, draft.discard);
  // Comments written below a post can be longer than this limit. Users must be able to edit them without shortening
  // them.
  const maxLength = Math.max(MAX_LENGTH, comment?.comment?.length ?? 0);
  const canSend = !!text.trim() && text.length <= maxLength && !isSending && !photo.isBusy;

  /** Whether leaving the page would lose changes to a comment. A new comment is kept as a draft. */
  const isUnsaved =
    !!comment && !isSending && (text !== (comment.comment ?? '') || (image ?? '') !== (comment.imageURLs?.[0] ?? ''));

  const done: Done<Comment> = (error, written) => {
    setSending(false);
    if (error || !written) {
      return dialogs.alert('OOPS - there was a problem commenting', messageOf(error, 'Please try again.'));
    }
    draft.discard();
    callback?.(written);
    if (!fromActionModal || !navigation.isFocused()) return closeSelf({ navigation, route });
    popToTop();
    const description = `You added a tip for ${item?.title ?? 'this title'}.`;
    EventEmitterManager.emit(
      null,
      Constants.NOTIFICATION_EVENT,
      new NotificationEvent({ level: 0, title: 'Tip Added', description }),
    );
  };

  const send = usePressGuard(() => {
    if (!canSend) return;
    const photos = image ? [image] : [];
    setSending(true);
    const mentions = richText.mentionsIn(text, comment?.mentions);
    if (!commentId && item?._id && list) {
      const tip = new KVComment({ comment: text, mentions, imageURLs: photos });
      return CommentService.createListTip(item._id, list._id, tip, (error, written) => {
        if (!error && written) {
          // Refresh the list, which displays its owner's comments on the items.
          EventEmitterManager.emit(list._id, Constants.EVENTS.EDIT_LIST_COMPLETE, list);
          commentEvents.commentTracker({ type: 'List Item', comment: written, list, item, origin });
          commentEvents.parseTextAndTrackTagCreation(written.comment?.trim(), origin);
        }
        done(error, written);
      });
    }
    if (!commentId || !comment) {
      const replyingTo = commentId ? { _id: commentId } : undefined;
      return sendComment(
        { item, list, ask, suggestion, replyingTo },
        { text, mentions, image, origin, isTip: true },
        done,
      );
    }
    // Include unchanged fields, because the server replaces all three.
    const whole = { comment: text, mentions, imageURLs: photos };
    CommentService.updateComment(commentId, whole, (error, written) => {
      if (!error && written) {
        const own = item && itemRecords.getItem(item);
        const insight = own?.latestInsight;
        if (own && (insight?.commentId ?? insight?._id) === commentId) itemStore.addTipToItemIfCurrent(own, written);
        commentEvents.commentTracker({ type: 'Item', comment: written, list, item, origin, isEdit: true });
      }
      done(error, written);
    });
  });

  return { ...draft, maxLength, photo, richText, isSending, isUnsaved, canSend, send };
}
