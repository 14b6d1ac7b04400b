import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { ScrollView } from 'react-native';
import { ItemService } from '@/api/ItemService';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ShownItem } from '@/core/ShownItem';
import type { Comment } from '@/core/types';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { ItemCard } from '@/features/items/components/views/ItemCard';
import type { ScreenProps } from '@/nav/params';
import { useCloseWhen } from '@/nav/useCloseWhen';
import { subjectOf } from '@/records/comments/threads';
import { isByBlocked, isDeletedPost } from '@/records/isGone';
import { comments } from '@/records/tables';
import { Loader } from '@/ui/kit/Loader';
import { useTheme } from '@/ui/theme/useTheme';
import { feedStyles } from '../components/FeedRow';
import { useSingle } from './useSingle';

const ORIGIN = 'Single-Item-View';
const COMPOSE = 'singleFeedItemComposeEvent';
const CLOSE = 'closesingleFeedItemComposeEvent';
/** Gives the keyboard time to close and the new comment time to appear. */
const SCROLL_DELAY_MS = 300;

export const SingleFeedItemView = observer(function SingleFeedItemView(props: ScreenProps<'SingleFeedItemView'>) {
  const { navigation, route } = props;
  const { Layout } = useTheme().Theme;
  const { itemId, commentId } = route.params ?? {};
  const item = useSingle<ShownItem>(props, itemId, (id, done) => ItemService.getItemById(id, null, null, done));
  useCloseWhen(!!item && (isDeletedPost(item) || isByBlocked(item)), props);
  const page = useRef<ScrollView>(null);
  const showSent = (comment?: Comment | null) => {
    // Replies are displayed below the comment that they answer, except for replies to the review.
    const answered = comments.get(subjectOf(comment ?? undefined));
    if (!answered || answered.isInsight) setTimeout(() => page.current?.scrollToEnd(), SCROLL_DELAY_MS);
  };
  if (!item) return <Loader size="small" />;
  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE}
      closeEvent={CLOSE}
      origin={ORIGIN}
      onCommentComplete={showSent}
    >
      <ScrollView
        ref={page}
        style={Layout.background}
        contentContainerStyle={feedStyles.content}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        onScrollBeginDrag={() => EventEmitterManager.emit(null, CLOSE)}
      >
        <ItemCard
          item={item}
          origin={ORIGIN}
          composeEventName={COMPOSE}
          feedStyleCard
          showAllComments
          showCommentId={commentId}
          fullInsight
        />
      </ScrollView>
    </CommentScreenWrapper>
  );
});

export default SingleFeedItemView;
