import { Image, StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import type { Discussion, Item, List } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { missingReach } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';

type InClub = { club?: unknown };

interface Props {
  // The subject: set `discussion`, `post`, `list` or `item`.
  discussion?: Discussion;
  post?: { _id: string } & InClub;
  list?: List & InClub;
  item?: Item;
  origin?: string;
  commentsCount?: number;
  showCommentId?: string;
  size?: number;
  color?: string;
  /** Shows "3 comments" instead of "3". */
  includeText?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Shows the number of comments. Pressing it opens them. */
export function CommentIcon(props: Props) {
  const { discussion, post, list, item, origin, commentsCount = 0, showCommentId, size = 34, color } = props;
  const { TextStyles } = useTheme().Theme;
  const about = {
    ...(discussion && { discussion }),
    ...(post && { post }),
    ...(list && { list }),
    ...(item && { item }),
  };
  const subject: InClub | undefined = discussion ?? post ?? list ?? item;
  const label = props.includeText ? (commentsCount === 1 ? '1 comment' : `${commentsCount} comments`) : commentsCount;

  return (
    <TouchableButton
      aria-label={commentsCount === 1 ? '1 comment' : `${commentsCount} comments`}
      hitSlop={missingReach(size)}
      style={[styles.row, props.style]}
      onPress={() => push('Comments', { ...about, club: subject?.club, origin, showCommentId })}
    >
      <Image source={ZephrinImages.CommentIcon} alt="" tintColor={color} style={{ width: size, height: size }} />
      {commentsCount > 0 ? (
        <Text allowFontScaling={false} style={[TextStyles.unlucky, TextStyles.semiBold, { color }]}>
          {label}
        </Text>
      ) : null}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 4 } });
