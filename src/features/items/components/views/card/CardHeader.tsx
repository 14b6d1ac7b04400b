import { Image, StyleSheet, Text, View } from 'react-native';
import type { User } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ClubContextView } from '@/ui/kit/ClubContextView';
import { Separator } from '@/ui/kit/Separator';
import { StarRatingStatic } from '@/ui/kit/StarRatingStatic';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { Post } from './usePost';

interface LineProps {
  author?: User;
  /** Continues the author's name, as in "reviewed" or "'s tip:". */
  action?: string;
  title?: string;
  onTitlePress?: () => void;
  sponsored?: boolean;
  hideSeparator?: boolean;
}

export function AuthorLine({ author, action, hideSeparator = false, ...line }: LineProps) {
  const isPossessive = action?.startsWith("'");
  const actionText = action && `${isPossessive ? '' : ' '}${action} `;
  return (
    <>
      <ClubContextView user={author} actionText={actionText} {...line} />
      {hideSeparator ? null : <Separator style={styles.separator} />}
    </>
  );
}

/** Explains that a post is displayed because the user follows a hashtag. */
export function HashtagReason({ name }: { name?: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <>
      <View style={styles.reason}>
        <Image source={ZephrinImages.HashTagItemIcon} alt="" tintColor={Colors.BLACK} style={styles.icon} />
        <View>
          <Text style={TextStyles.unlucky}>Because you follow</Text>
          <Text style={[TextStyles.regular, TextStyles.bold]}>#{name}</Text>
        </View>
      </View>
      <Separator style={styles.separator} />
    </>
  );
}

export function CardHeader({ post: { post, kind, author, words, openReviews, openItem }, hideSeparator }: HeaderProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { sponsored, reason, curator } = post;
  if (kind === 'suggested') {
    return (
      <View style={styles.reason}>
        <Image source={ZephrinImages.LightBulbIcon} alt="" tintColor={Colors.BLACK} style={styles.icon} />
        <View style={styles.words}>
          <Text style={[TextStyles.regular, TextStyles.bold]}>Suggested for you</Text>
          <Text style={TextStyles.unlucky}>{reason}</Text>
        </View>
      </View>
    );
  }
  if (kind === 'curated') {
    return <AuthorLine author={curator} action="reposted a recommendation" sponsored={sponsored} />;
  }
  const { rating, ...line } = words;
  return (
    <>
      <AuthorLine author={author} {...line} onTitlePress={openItem} {...{ sponsored, hideSeparator }} />
      {rating ? (
        <TouchableButton
          aria-label={`Rated ${rating} of 5, see reviews`}
          hitSlop={{ top: 12, bottom: 14 }}
          style={styles.stars}
          onPress={openReviews}
        >
          <StarRatingStatic rating={rating} starSize={18} dark />
        </TouchableButton>
      ) : null}
    </>
  );
}

interface HeaderProps {
  post: Post;
  hideSeparator?: boolean;
}

const styles = StyleSheet.create({
  separator: { marginTop: 12 },
  reason: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 36, height: 36 },
  words: { flex: 1 },
  stars: { alignSelf: 'flex-start', marginTop: 12 },
});
