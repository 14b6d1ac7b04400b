import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { AskService } from '@/api/AskService';
import { CommentService } from '@/api/CommentService';
import type { Comment, Done, Failure } from '@/core/types';
import { overlays } from '@/nav/overlays';
import type { RouteName, RouteParams } from '@/nav/params';
import { subjectOf } from '@/records/comments/threads';
import type { CommentStore } from './CommentStore';

/** What a stack gives its screens. */
export type StackNavigation = NavigationProp<ParamListBase> & {
  push(name: string, params?: object): void;
  replace(name: string, params?: object): void;
  pop(): void;
};

type Place = { [N in RouteName]: [N, RouteParams[N]] }[RouteName];

const origin = 'Replies';

/** The page of each kind of thing. It loads the thing by itself, and says so when there is none any more. */
const PLACES: Record<string, (id: string, commentId: string, done: Done<Place>) => void> = {
  item: (itemId, commentId, done) => done(null, ['SingleFeedItemView', { itemId, commentId, origin }]),
  post: (postId, commentId, done) => done(null, ['Comments', { postId, commentId, origin }]),
  discussion: (discussionId, commentId, done) => done(null, ['ClubDiscussion', { discussionId, commentId, origin }]),
  list: (listId, commentId, done) => done(null, ['ListComments', { listId, commentId, origin }]),
  ask: (askId, commentId, done) => done(null, ['AskComments', { askId, commentId, origin }]),
  suggestion: (id, commentId, done) =>
    AskService.getSuggestionById(id, (error, suggestion) => {
      const ask = suggestion?.parentAsk;
      if (!ask) return done(error ?? 'No ask');
      done(null, ['AskComments', { askId: typeof ask === 'string' ? ask : ask._id, commentId, origin }]);
    }),
};

/** An answer stands under a comment, never deeper; the service may know better. */
const DEEPEST = 3;

/** Leads to where a comment belongs. */
export const CommentRouter = {
  /**
   * Opens the page of what the comment is on, over the calling screen or in its place, with a comment pointed out. The
   * callback hears when that is done, of a comment whose kind has no page, and of one that can't be had.
   */
  routeComment(
    id: string,
    navigation: StackNavigation,
    opensAbove: boolean,
    shownId: string,
    commentStore?: CommentStore | null,
    callback?: (error: Failure | null, comment?: Comment) => void,
  ) {
    // Whoever has left meanwhile is not led away from where they are.
    const fail = () => {
      if (!navigation.isFocused()) return callback?.('no routing');
      overlays.simpleAlert('', 'OOPS! - There was a problem loading');
      if (!opensAbove) navigation.pop();
      callback?.('no routing');
    };
    const follow = (commentId: string, depth: number) =>
      CommentService.getComment(commentId, (error, comment) => {
        if (error || !comment) return fail();
        commentStore?.updateAndSetComment(comment);
        const on = subjectOf(comment);
        if (comment.commentType === 'reply' && on && depth < DEEPEST) return follow(on, depth + 1);
        const find = PLACES[comment.commentType ?? ''];
        if (!find || !on) return callback?.(null, comment);
        find(on, shownId, (failure, place) => {
          if (failure || !place) return fail();
          if (navigation.isFocused()) navigation[opensAbove ? 'push' : 'replace'](place[0], place[1]);
          callback?.(null);
        });
      });
    follow(id, 1);
  },
};
