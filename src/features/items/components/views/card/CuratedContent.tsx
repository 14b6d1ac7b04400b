import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { nameOf } from '@/core/nameOf';
import { CategoryPlaceholderImage } from '@/ui/kit/poster/CategoryPlaceholderImage';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { AutoScaleImage } from '../../images/AutoScaleImage';
import { LargeItemViewStars } from '../LargeItemViewStars';
import { CardActions } from './CardActions';
import { AuthorLine } from './CardHeader';
import { MainText, ReviewImage } from './ReviewText';
import type { Post, PostProps } from './usePost';

const TALL_CATEGORIES = ['Movies', 'Shows', 'Books'];
const SIDE = 80;

/** A reposted or suggested post, in a frame below the reposter's text. */
export function CuratedContent({ state, ...props }: PostProps & { state: Post }) {
  const { post, author, category, review, reviewImage, openComments, openItem } = state;
  const { origin, feedStyleCard, isEmbedded, disableRecBy } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const { width } = useWindowDimensions();
  const { image, curateMessage } = post;

  return (
    <>
      {curateMessage ? <MainText text={curateMessage} onMore={openComments} /> : null}
      <View style={[styles.frame, { borderColor: Colors.BLACK_15, backgroundColor: Colors.WHITE }]}>
        <AuthorLine author={author} action={review?.comment ? "'s tip:" : undefined} sponsored={post.sponsored} />
        {feedStyleCard && review?.comment ? (
          <Text style={[TextStyles.regular, styles.text]}>{review.comment}</Text>
        ) : null}
        {feedStyleCard && reviewImage ? <ReviewImage image={reviewImage} width={width - 60} /> : null}
        <View style={styles.row}>
          <TouchableButton aria-label={`${nameOf(post)}, open details`} style={styles.picture} onPress={openItem}>
            {image ? (
              <AutoScaleImage
                source={{ uri: image }}
                width={SIDE}
                height={TALL_CATEGORIES.includes(category) ? undefined : SIDE}
                placeholderStyle={styles.square}
              />
            ) : (
              <View style={styles.square}>
                <CategoryPlaceholderImage category={category} />
              </View>
            )}
          </TouchableButton>
          <LargeItemViewStars
            item={post}
            origin={origin}
            disableRecBy={disableRecBy}
            noImage
            showBottomSeparator={feedStyleCard && !isEmbedded}
            style={styles.item}
          />
        </View>
        {props.hideActionRow ? null : <CardActions {...props} review={review} />}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  frame: { marginTop: 12, padding: 12, borderWidth: 2, borderRadius: 8, overflow: 'hidden' },
  text: { marginTop: 12, lineHeight: 20 },
  row: { flexDirection: 'row', gap: 16, marginTop: 16 },
  picture: { alignSelf: 'flex-start' },
  square: { width: SIDE, height: SIDE },
  item: { flex: 1, paddingTop: 0 },
});
