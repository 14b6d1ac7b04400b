import { CommentService } from '@/api/CommentService';
import { messageOf } from '@/core/messageOf';
import { CommentEvent } from '@/core/models/CommentEvent';
import { idOf } from '@/core/refs';
import { reportedContent } from '@/core/reportedContent';
import { showActionSheet } from '@/core/showActionSheet';
import type { Comment, Commented, Done } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { overlays } from '@/nav/overlays';
import { dialogs } from '@/platform/dialogs';
import { threads } from '@/records/comments/threads';
import { discussions, groupPosts } from '@/records/tables';
import { ownership } from '@/session/ownership';

interface Options {
  header?: string;
  onDelete?(): void;
}

const edit = (comment: Comment, about: Commented, modalHeader = 'Edit') =>
  overlays.open(
    'commentComposer',
    new CommentEvent({
      ...about,
      item: about.item ?? about.suggestion?.itemInfo ?? undefined,
      commentId: comment._id,
      comment,
      modalHeader,
    }),
  );

function remove(comment: Comment, { item }: Commented, onDelete?: () => void) {
  const change = {
    show: { archived: true },
    send: (callback: Done<Comment>) => CommentService.archiveComment(comment._id, callback),
    callerShowsError: true,
  };
  threads.change(comment, change, (error) => {
    if (error) {
      const reason = messageOf(error, 'Please try again.');
      return dialogs.alert('OOPS! - There was a problem deleting your comment', reason);
    }
    // The user's latest review is also stored with the item. Remove it there, too.
    if (item) globalRootStore.itemStore.clearItemInsightIfCurrent(item, comment);
    onDelete?.();
  });
}

/**
 * Returns the record that a comment was posted on. For discussions and posts, returns the stored one, because links
 * contain only the id.
 */
function subjectOf({ discussion, post, ...others }: Commented) {
  if (discussion) return discussions.of(discussion);
  return post ? groupPosts.of(post) : Object.values(others).find((one) => !!one);
}

function report(comment: Comment, about: Commented) {
  const author = comment.commentSourceUser;
  overlays.open('reportContent', {
    reportedUser: idOf(author),
    reportedComment: comment._id,
    reportType: 'comment',
    originalContent: reportedContent({ comment, source: { ...subjectOf(about), comments: undefined } }),
  });
}

export function showCommentMenu(comment: Comment, about: Commented, { header, onDelete }: Options = {}) {
  if (!ownership.isCommentOwner(comment)) {
    const sheet = { options: ['Report Content', 'Cancel'], cancelButtonIndex: 1 };
    return showActionSheet(sheet, (index) => index === 0 && report(comment, about));
  }
  const sheet = { options: ['Edit', 'Delete', 'Cancel'], cancelButtonIndex: 2, destructiveButtonIndex: 1 };
  showActionSheet(sheet, (index) => {
    if (index === 0) edit(comment, about, header);
    if (index !== 1) return;
    dialogs.alert(comment.isInsight ? 'Delete Review' : 'Delete Comment', 'Are you sure?', [
      { text: 'No', style: 'cancel' },
      { text: 'Yes', onPress: () => remove(comment, about, onDelete) },
    ]);
  });
}
