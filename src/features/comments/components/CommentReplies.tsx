import { observer } from 'mobx-react-lite';
import { useState, type ComponentType } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Comment } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { CommentViewProps } from './CommentView';

type Props = CommentViewProps & { Row: ComponentType<CommentViewProps> };

/** Returns the replies to show below a comment at first: the oldest, the newest and the requested one. */
export function previewedReplies(replies: Comment[], showCommentId?: string) {
  const last = replies.length - 1;
  return replies.filter(({ _id }, index) => index === 0 || index === last || _id === showCommentId);
}

export const CommentReplies = observer(function CommentReplies({ Row, ...props }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [showsAll, setShowAll] = useState(false);
  const replies = useStores().commentStore.getCommentSection(props.comment).comments;
  const shown = showsAll ? replies : previewedReplies(replies, props.showCommentId);
  if (!shown.length) return null;

  const { about, composeEventName, origin, showCommentId, isEmbedded } = props;
  const line = <View style={[styles.line, { backgroundColor: Colors.BLACK_15 }]} />;
  return (
    <View style={[styles.replies, props.comment.isInsight && styles.underReview]}>
      {shown.map((reply, index) => (
        <View key={reply._id}>
          <Row comment={reply} {...{ about, composeEventName, origin, showCommentId, isEmbedded }} />
          {index === 0 && shown.length < replies.length ? (
            <TouchableButton
              hitSlop={8}
              style={styles.all}
              onPress={() => {
                ignoreSecondTap();
                setShowAll(true);
              }}
            >
              {line}
              <Text style={[TextStyles.unlucky, TextStyles.semiBold, { color: Colors.BLACK_65 }]}>
                {`View all ${replies.length} comments`}
              </Text>
              {line}
            </TouchableButton>
          ) : null}
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  replies: { marginTop: 12 },
  underReview: { paddingLeft: 24 },
  all: { alignSelf: 'center', flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 16 },
  line: { width: 36, height: 1 },
});
