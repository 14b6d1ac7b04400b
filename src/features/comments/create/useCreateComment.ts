import { useState } from 'react';
import { commentEvents } from '@/analytics/events/comments';
import { CommentService } from '@/api/CommentService';
import { messageOf } from '@/core/messageOf';
import { usePressGuard } from '@/core/pressGuard';
import type { Comment, Done } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { useDraft } from '@/session/useDraft';
import { useMentioned } from '../components/richText/useMentioned';
import { useRichText } from '../components/richText/useRichText';
import { draftKey } from '../composer/draftKey';
import { sendComment } from '../composer/sendComment';

export const LONGEST = 2000;

/** A comment while it is written or edited, and the way to the service. */
export function useCreateComment({ navigation, route }: ScreenProps<'CreateComment'>) {
  const { item, list, ask, suggestion, commentId, comment, origin = 'CreateComment', callback } = route.params ?? {};
  const { itemStore } = useStores();
  const richText = useRichText(useMentioned([comment]));
  const draft = useDraft(
    `${comment ? 'edit' : 'write'} ${commentId ?? draftKey({ item, list, ask, suggestion })}`,
    comment?.comment,
  );
  const { text, setText } = draft;
  const [isSending, setSending] = useState(false);
  const canSend = !!text.trim() && text.length <= LONGEST && !isSending;

  const done: Done<Comment> = (error, written) => {
    setSending(false);
    if (error || !written) {
      return dialogs.alert('OOPS - there was a problem commenting', messageOf(error, 'Please try again.'));
    }
    draft.drop();
    callback?.(written);
    closeSelf({ navigation, route });
  };

  const send = usePressGuard(() => {
    if (!canSend) return;
    setSending(true);
    const mentions = richText.mentionsIn(text);
    if (!commentId || !comment) {
      const replyingTo = commentId ? { _id: commentId } : undefined;
      return sendComment({ item, list, ask, suggestion, replyingTo }, { text, mentions, origin }, done);
    }
    const sameSession = session.watch();
    // The server replaces the text, the names and the pictures together.
    const whole = { comment: text, mentions, imageURLs: comment.imageURLs ?? [] };
    CommentService.updateComment(commentId, whole, (error, written) => {
      if (!sameSession()) return;
      if (!error && written) {
        const own = item && itemStore.getItem(item);
        const insight = own?.latestInsight;
        if (own && (insight?.commentId ?? insight?._id) === commentId) itemStore.addTipToItemIfCurrent(own, written);
        if (item) commentEvents.commentTracker({ type: 'Item', comment: written, item, origin });
      }
      done(error, written);
    });
  });

  return { text, setText, richText, isSending, canSend, send };
}
