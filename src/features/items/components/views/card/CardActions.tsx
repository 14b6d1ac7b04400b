import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { CommentIcon } from '@/features/comments/components/CommentIcon';
import { CommentLike } from '@/features/comments/components/CommentLike';
import { useStores } from '@/features/stores/StoreContext';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemLike } from '../../../likes/ItemLike';
import type { Post, PostProps } from './usePost';

type Props = Pick<PostProps, 'item' | 'origin' | 'feedStyleCard' | 'showCommentId'> & Pick<Post, 'review'>;

export const CardActions = observer(function CardActions(props: Props) {
  const { item, origin, feedStyleCard, showCommentId, review } = props;
  const { Colors } = useTheme().Theme;
  const section = useStores().commentStore.getCommentSection(item);
  const { commentsCount, insightCount } = section;
  const commentId = review?.commentId ?? review?._id;
  const controls = { item, origin, size: 34, includeText: feedStyleCard };
  return (
    <View style={styles.row}>
      {review ? (
        // Liking the review also likes the item, so there is only one heart.
        <CommentLike
          {...controls}
          // Prefer the item's copy: while the review is being fetched, there would be no heart.
          comment={section.getAllComments().find(({ _id }) => _id === commentId) ?? { commentId }}
          includeText
          inactiveColor={Colors.TEXT_BLACK_SOFT}
        />
      ) : (
        <ItemLike {...controls} inactiveColor={Colors.TEXT_BLACK_SOFT} />
      )}
      <CommentIcon
        {...controls}
        color={Colors.TEXT_BLACK_SOFT}
        commentsCount={Math.max(0, commentsCount - insightCount)}
        showCommentId={showCommentId}
      />
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 20, marginTop: 12 } });
