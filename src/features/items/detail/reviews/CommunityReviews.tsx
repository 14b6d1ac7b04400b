import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { Constants } from '@/core/Constants';
import type { FeaturedRating } from '@/core/FullItem';
import { nameOf } from '@/core/nameOf';
import { NumberHelper } from '@/core/NumberHelper';
import { recordOf } from '@/core/refs';
import { unescapeHtml } from '@/core/text/unescapeHtml';
import type { Item } from '@/core/types';
import { CommentLike } from '@/features/comments/components/CommentLike';
import { push } from '@/nav/navigationRef';
import { useRetryOnReturn } from '@/nav/useReturn';
import { SnapRow } from '@/platform/SnapRow';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { MoreButton } from '@/ui/kit/MoreButton';
import { ReadMore } from '@/ui/kit/ReadMore';
import { StarRatingStatic } from '@/ui/kit/StarRatingStatic';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { useItemTipsAll, useReviewSummary, type Tip } from '../../useItemTipsAll';
import { Section } from '../page/Section';
import { VeskSummaryView } from './VeskSummaryView';

interface Props {
  item: Item;
  category: string;
  ratings: FeaturedRating[];
  origin?: string;
}

const GAP = 10;
const MAX_CARD_WIDTH = 420;
/** Minimum number of reviews for a summary. Ratings without text don't count. */
const MIN_FOR_SUMMARY = 10;
/** Popular titles have hundreds of reviews, so the row grows as the user scrolls. */
const CARDS_PER_STEP = 12;

export const CommunityReviewsSection = observer(function CommunityReviews({ item, category, ratings, origin }: Props) {
  const window = useWindowDimensions();
  const { rows, error, retry } = useItemTipsAll(item, { ratings });
  useRetryOnReturn(error ? retry : undefined);
  const summary = useReviewSummary(item, category);
  const [limit, setLimit] = useState(CARDS_PER_STEP);
  if (!rows.length) return null;

  const count = rows.length;
  const writtenCount = rows.filter(({ comment }) => comment).length;
  const width = Math.min(window.width * 0.75, MAX_CARD_WIDTH);
  const step = width + GAP;
  const grow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const passed = nativeEvent.contentOffset.x / step;
    if (passed > limit - CARDS_PER_STEP / 2 && limit < count) setLimit(limit + CARDS_PER_STEP);
  };
  const networkItemRatings = { featuredRatings: ratings };
  const open = (showCommentId?: string) =>
    push('ItemComments', { item, category, comments: rows, networkItemRatings, origin, showCommentId });
  return (
    <Section title={`Community Reviews${count > 1 ? ` (${NumberHelper.abbreviateNumber(count)})` : ''}`}>
      {writtenCount >= MIN_FOR_SUMMARY ? (
        <VeskSummaryView {...summary} commentCount={writtenCount} item={item} />
      ) : null}
      <SnapRow
        step={step}
        before={16}
        after={window.width * 0.3}
        style={styles.row}
        scrollEventThrottle={100}
        onScroll={grow}
      >
        {rows.slice(0, limit).map((tip) => (
          <View key={tip._id} style={{ width: step, paddingRight: GAP }}>
            <ErrorBoundary of={tip} fallback={null}>
              <ReviewCard tip={tip} origin={origin} onPress={() => open(tip._id)} />
            </ErrorBoundary>
          </View>
        ))}
      </SnapRow>
      {count > 1 ? (
        <View style={styles.all}>
          <MoreButton text="See all reviews" onPress={() => open()} />
        </View>
      ) : null}
    </Section>
  );
});

interface CardProps {
  tip: Tip;
  origin?: string;
  onPress(): void;
}

const ReviewCard = observer(function ReviewCard({ tip, origin, onPress }: CardProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { rating, comment: text } = tip;
  const author = recordOf(tip.commentSourceUser);
  const serif = TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_TEXT, 16);
  return (
    <View role="group" aria-label={`Review by ${nameOf(author, 'somebody')}`} style={styles.card}>
      <View style={styles.author}>
        <Avatar user={author} size={24} enableDefaultOnPress />
        <BadgedName user={author} limitLines={2} enableDefaultOnPress textStyle={TextStyles.semiBold} />
      </View>
      <View style={styles.body}>
        {/* For keyboards and screen readers. The review itself can't be a button, because it contains links. */}
        <TouchableButton role="link" aria-label="Open the review" style={StyleSheet.absoluteFill} onPress={onPress} />
        <TouchableButton
          role="none"
          accessible={false}
          tabIndex={-1}
          style={[styles.review, { borderColor: Colors.ITEM_OUTLINE }]}
          onPress={onPress}
        >
          {rating ? (
            <View accessible role="img" aria-label={`${rating} of 5 stars`}>
              <StarRatingStatic rating={rating} starSize={18} dark />
            </View>
          ) : null}
          {text ? (
            <ReadMore
              text={`“\u00a0${unescapeHtml(text)}\u00a0”`}
              maxLength={140}
              numberOfLines={5}
              useParsed
              textStyle={[serif, styles.text]}
            />
          ) : null}
        </TouchableButton>
      </View>
      <View style={styles.likes}>
        {text ? <CommentLike comment={tip} size={25} includeText origin={origin} /> : null}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { marginHorizontal: -16 },
  card: { flex: 1 },
  author: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32, marginBottom: 8 },
  body: { flex: 1, minHeight: 174 },
  review: { flex: 1, gap: 10, padding: 16, borderWidth: 1, borderRadius: 8 },
  text: { lineHeight: 24 },
  likes: { height: 30, marginTop: 6 },
  all: { width: '90%', alignSelf: 'center', marginTop: 16 },
});
