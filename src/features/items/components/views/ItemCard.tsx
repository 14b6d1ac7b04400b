import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Club } from '@/core/types';
import { CardCommentSection } from '@/features/comments/components/CardCommentSection';
import { checks } from '@/session/checks';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { FeedbackHelper } from '../menus/FeedbackHelper';
import { CardActions } from './card/CardActions';
import { CardHeader, HashtagReason } from './card/CardHeader';
import { CuratedContent } from './card/CuratedContent';
import { MainText, ReviewImage, ReviewText } from './card/ReviewText';
import { usePost, type PostProps } from './card/usePost';
import { LargeItemViewStars } from './LargeItemViewStars';

interface Props extends PostProps {
  club?: Club;
  hideOverflow?: boolean;
  /** Leaves "Hide" and "Mute" out of the menu. Used on profiles, for example. */
  isPersonal?: boolean;
  /** Displays all comments instead of a selection. */
  showAllComments?: boolean;
}

/** A user's post about an item: what they did with it, their review and the item itself. */
export const ItemCard = observer(function ItemCard(props: Props) {
  const { item, origin, feedStyleCard = false, isEmbedded = false, hideActionRow = false } = props;
  const { Colors } = useTheme().Theme;
  const { width } = useWindowDimensions();
  const state = usePost(props);
  const { kind, isOwn, review, reviewImage, post, author } = state;
  if (state.isDeleted) return null;

  const actions = hideActionRow ? null : <CardActions {...props} review={review} />;
  const showFeedback = () => {
    const about = {
      item: { ...post },
      user: author,
      category: checks.getProperCategory(item.categories?.[0] ?? ''),
      origin,
    };
    if (props.isPersonal || isOwn) FeedbackHelper.showPersonalFeedbackOptions({ ...about, insight: review });
    else FeedbackHelper.showFeedbackOptions(about);
  };

  const more = props.hideOverflow ? null : (
    <TouchableButton
      aria-label="More"
      hitSlop={8}
      style={[styles.overflow, { right: isEmbedded ? 8 : 8 - SIDE }]}
      onPress={showFeedback}
    >
      <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={Colors.BLACK} style={styles.dots} />
    </TouchableButton>
  );
  return (
    <View style={[styles.card, (isEmbedded || item.isHashtagBased) && styles.flush]}>
      <View style={isEmbedded && [styles.frame, { borderColor: Colors.BLACK_15 }]}>
        {item.isHashtagBased ? <HashtagReason name={item.reasonHashtag?.name} /> : null}
        <View style={[styles.header, !props.hideOverflow && !isEmbedded && styles.besideOverflow]}>
          <CardHeader post={state} hideSeparator={hideActionRow} />
        </View>
        {isEmbedded ? null : more}
        {kind === 'plain' ? (
          <>
            {feedStyleCard && review?.comment ? (
              <ReviewText text={review.comment} full={props.fullInsight} onPress={state.openReviews} />
            ) : null}
            {feedStyleCard && reviewImage ? <ReviewImage image={reviewImage} /> : null}
            <LargeItemViewStars
              item={item}
              origin={origin}
              disableRecBy={props.disableRecBy}
              disableReview={isOwn && !!review?.comment}
              feedStyleCard={feedStyleCard}
              showBottomSeparator={feedStyleCard && !isEmbedded}
              style={styles.item}
            />
            {!feedStyleCard && review?.comment ? <MainText text={review.comment} onMore={state.openComments} /> : null}
            {!feedStyleCard && reviewImage ? <ReviewImage image={reviewImage} width={width - 2 * SIDE} /> : null}
            {isEmbedded ? null : actions}
          </>
        ) : (
          <CuratedContent {...props} state={state} />
        )}
      </View>
      {isEmbedded && kind === 'plain' ? actions : null}
      {feedStyleCard ? (
        <CardCommentSection
          item={item}
          type="item"
          insight={review}
          composeEventName={props.composeEventName}
          origin={origin}
          showCommentId={props.showCommentId}
          showAllStyle={props.showAllComments}
          feedStyleCard
          avatarSize={32}
          onPress={state.openComments}
        />
      ) : null}
      {isEmbedded ? more : null}
    </View>
  );
});

const SIDE = 16;

const styles = StyleSheet.create({
  card: { marginTop: 16, marginBottom: 14, paddingHorizontal: SIDE },
  flush: { marginTop: 0 },
  frame: { borderWidth: 1, borderRadius: 8, padding: 12, marginHorizontal: 4, overflow: 'hidden' },
  // Puts the header above the next element, which would otherwise cover the lower part of the stars' touch area.
  header: { zIndex: 1 },
  besideOverflow: { paddingRight: 28 },
  item: { paddingTop: 16 },
  overflow: { position: 'absolute', zIndex: 1, top: 0 },
  dots: { width: 32, height: 32 },
});
