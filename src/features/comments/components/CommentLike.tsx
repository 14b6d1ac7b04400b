import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Comment } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { missingReach } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';
import { toggleLike } from './likeComment';

interface Props {
  /** The comment, or the id of one that is still to be fetched. */
  comment: Partial<Comment> & { commentId?: string };
  origin?: string;
  size?: number;
  /** "3 likes" instead of "3". */
  includeText?: boolean;
  inactiveColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** The heart of a comment, and how many like it. */
export const CommentLike = observer(function CommentLike(props: Props) {
  const { comment, origin, size = 34, includeText = false, inactiveColor, style } = props;
  const { commentStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const _id = comment.commentId ?? comment._id;
  const known = commentStore.commentsMap.get(_id ?? '');
  const isMissing = !!comment.commentId && !known;
  useEffect(() => {
    if (isMissing && _id) commentStore.updateAndSetComment(_id);
  }, [isMissing, _id, commentStore]);
  if (!_id || isMissing) return null;

  const shown = { ...(known ?? comment), _id };
  const likes = shown.likes ?? [];
  const hasLiked = likes.includes(session.userId);
  const words = likes.length === 1 ? '1 like' : `${likes.length} likes`;
  const reach = missingReach(size);
  return (
    <View style={[styles.row, style]}>
      <TouchableButton
        aria-label="Like"
        aria-pressed={hasLiked}
        hitSlop={{ top: reach, bottom: reach, left: 2 * reach, right: 2 }} // the number is near
        onPress={() => toggleLike(commentStore, shown, origin)}
      >
        <Image
          source={hasLiked ? ZephrinImages.HeartActiveIcon : ZephrinImages.HeartInactiveIcon}
          alt=""
          tintColor={hasLiked ? Colors.DRAGONFRUIT : (inactiveColor ?? Colors.BLACK)}
          style={{ width: size, height: size }}
        />
      </TouchableButton>
      {likes.length ? (
        <TouchableButton
          aria-label={words}
          hitSlop={{ top: 14, bottom: 14, left: 2, right: 2 }}
          onPress={() => push('Likes', { likes })}
        >
          <Text style={[TextStyles.unlucky, TextStyles.semiBold, { color: Colors.TEXT_BLACK_SOFT }]}>
            {includeText ? words : likes.length}
          </Text>
        </TouchableButton>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 4 } });
