import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { AskService } from '@/api/AskService';
import { ClubsService } from '@/api/ClubsService';
import { CommentService } from '@/api/CommentService';
import { messageOf, NO_REASON } from '@/core/messageOf';
import { idOf } from '@/core/refs';
import type { Comment, Done, Failure } from '@/core/types';
import { overlays } from '@/nav/overlays';
import type { RouteName, RouteParams } from '@/nav/params';
import { subjectOf } from '@/records/comments/threads';
import type { CommentStore } from './CommentStore';

export type StackNavigation = NavigationProp<ParamListBase> & {
  push(name: string, params?: object): void;
  replace(name: string, params?: object): void;
  pop(): void;
};

type Page = { [N in RouteName]: [N, RouteParams[N]] }[RouteName];

const origin = 'Replies';

const PAGES: Record<string, (id: string, commentId: string, done: Done<Page>) => void> = {
  item: (itemId, commentId, done) => done(null, ['SingleFeedItemView', { itemId, commentId, origin }]),
  // Pass the whole post, because the URL of its page also contains the id of its group.
  post: (id, commentId, done) =>
    ClubsService.getPostDetail(id, (error, post) => {
      if (error || !post) return done(error ?? NO_REASON);
      done(null, ['Comments', { post, commentId, origin }]);
    }),
  discussion: (discussionId, commentId, done) => done(null, ['ClubDiscussion', { discussionId, commentId, origin }]),
  list: (listId, commentId, done) => done(null, ['ListComments', { listId, commentId, origin }]),
  ask: (askId, commentId, done) => done(null, ['AskComments', { askId, commentId, origin }]),
  suggestion: (id, commentId, done) =>
    AskService.getSuggestionById(id, (error, suggestion) => {
      const ask = suggestion?.parentAsk;
      if (!ask) return done(error ?? NO_REASON);
      done(null, ['AskComments', { askId: idOf(ask), commentId, origin }]);
    }),
};

/** Limits the number of requests for a malformed thread. Normally, a reply's parent isn't a reply itself. */
const MAX_DEPTH = 3;

export const CommentRouter = {
  /**
   * Opens the page of the comment's subject and highlights the comment `shownId`. With `opensAbove`, the page opens on
   * top of the calling screen; otherwise it replaces that screen.
   *
   * Calls back when done: with the comment if there is no page to open, or with an error if a record can't be loaded.
   */
  routeComment(
    id: string,
    navigation: StackNavigation,
    opensAbove: boolean,
    shownId: string,
    commentStore?: CommentStore | null,
    callback?: (error: Failure | null, comment?: Comment) => void,
  ) {
    const fail = (error?: Failure | null) => {
      if (!navigation.isFocused()) return callback?.('no routing');
      overlays.simpleAlert('', messageOf(error, 'OOPS! - There was a problem loading'));
      if (!opensAbove) navigation.pop();
      callback?.('no routing');
    };
    const follow = (commentId: string, depth: number) =>
      CommentService.getComment(commentId, (error, comment) => {
        if (error || !comment) return fail(error);
        commentStore?.updateAndSetComment(comment);
        const on = subjectOf(comment);
        if (comment.commentType === 'reply' && on && depth < MAX_DEPTH) return follow(on, depth + 1);
        // If the comment was written on an item in a list, open the list, because only the list displays it.
        const { listId, commentType = '' } = comment;
        const find = PAGES[listId ? 'list' : commentType];
        if (!find || !on) return callback?.(null, comment);
        find(listId ?? on, shownId, (failure, place) => {
          if (failure || !place) return fail(failure);
          if (navigation.isFocused()) navigation[opensAbove ? 'push' : 'replace'](place[0], place[1]);
          callback?.(null);
        });
      });
    follow(id, 1);
  },
};
