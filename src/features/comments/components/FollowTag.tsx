import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { commentEvents } from '@/analytics/events/comments';
import { HashtagService } from '@/api/HashtagService';
import { usePressGuard } from '@/core/pressGuard';
import type { Hashtag } from '@/core/types';
import { UserManager } from '@/records/UserManager';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  tag: Hashtag;
  origin?: string;
  /** Shows a black "Follow" instead of a blue "Follow Tag". */
  isPlain?: boolean;
}

export const FollowTag = observer(function FollowTag({ tag, origin, isPlain }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { _id, name = '' } = tag;
  const isFollowed = UserManager.isFollowingTag(_id, name);
  const toggle = usePressGuard(() => {
    if (isFollowed) return HashtagService.unfollow(tag);
    commentEvents.followedHashtag({ name, origin });
    HashtagService.follow(tag);
  });
  const color = isFollowed ? Colors.BLACK_50 : isPlain ? Colors.BLACK : Colors.PRIMARY_BLUE;
  return (
    <TouchableButton
      aria-label={`${isFollowed ? 'Following' : 'Follow'} #${name}`}
      aria-pressed={isFollowed}
      hitSlop={8}
      style={[styles.button, { borderColor: Colors.BLACK_20 }]}
      onPress={() => toggle()}
    >
      <Text
        allowFontScaling={false}
        style={[TextStyles.small, isPlain ? TextStyles.weightNormal : TextStyles.bold, { color }]}
      >
        {isFollowed ? 'Following' : isPlain ? 'Follow' : 'Follow Tag'}
      </Text>
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  button: { borderWidth: 1, borderRadius: 4, paddingVertical: 4, paddingHorizontal: 8 },
});
