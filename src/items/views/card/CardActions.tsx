import { StyleSheet, View } from 'react-native';
import { CommentIcon } from '@/comments/components/CommentIcon';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemLike } from '../../likes/ItemLike';
import type { Post, PostProps } from './usePost';

type Props = Pick<PostProps, 'item' | 'origin' | 'feedStyleCard' | 'showCommentId'> & { update: Post['update'] };

/** The heart and the comments of a post. */
export function CardActions({ item, origin, feedStyleCard, showCommentId, update }: Props) {
  const { Colors } = useTheme().Theme;
  const comments = item.comments?.filter(({ isInsight }) => !isInsight).length;
  const controls = { item, origin, size: 34, includeText: feedStyleCard };
  return (
    <View style={styles.row}>
      <ItemLike {...controls} inactiveColor={Colors.TEXT_BLACK_SOFT} onItemFieldsUpdate={update} />
      <CommentIcon
        {...controls}
        color={Colors.TEXT_BLACK_SOFT}
        commentsCount={comments}
        showCommentId={showCommentId}
      />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 20, marginTop: 12 } });
