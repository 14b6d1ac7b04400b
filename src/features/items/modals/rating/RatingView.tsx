import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { StarRating } from '../../components/ratings/StarRating';
import { TitleBar } from '../TitleBar';

interface Props {
  title: string;
  item: Item;
  origin: string;
  review?: string | null;
  invitation: string;
  /** Shows the button for writing a review even if the item hasn't been rated yet. */
  opensForReview: boolean;
  onWrite(): void;
  onDone(): void;
}

export function RatingView({ title, item, origin, review, invitation, opensForReview, onWrite, onDone }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <>
      <TitleBar title={title} />
      <View style={styles.block}>
        <StarRating item={item} origin={origin} dark />
        {item.rating || review || opensForReview ? (
          <TouchableButton
            aria-label={review ? `Edit your review: ${review}` : 'Write a review'}
            style={[
              styles.review,
              review ? { borderWidth: 1, borderColor: Colors.BLACK_15 } : { backgroundColor: Colors.BLACK_05 },
            ]}
            onPress={onWrite}
          >
            <Text
              numberOfLines={review ? 1 : 2}
              style={[TextStyles.h4, styles.serif, { color: review ? Colors.BLACK : Colors.BLACK_50 }]}
            >
              {review ? `“\u00a0${review}\u00a0”` : `“${invitation}`}
            </Text>
          </TouchableButton>
        ) : null}
        <View style={[styles.rule, { backgroundColor: Colors.BLACK_15 }]} />
        <TouchableButton style={styles.done} onPress={onDone}>
          <Text style={[TextStyles.h3, TextStyles.semiBold, { color: Colors.PRIMARY_BLUE }]}>Done</Text>
        </TouchableButton>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  block: { minHeight: 220, alignItems: 'center', justifyContent: 'center' },
  review: { width: '85%', height: 80, marginTop: 15, borderRadius: 8, paddingHorizontal: 16, justifyContent: 'center' },
  serif: { fontFamily: Constants.FONTS.MILLER_TEXT, lineHeight: 24 },
  rule: { width: '90%', height: StyleSheet.hairlineWidth, marginTop: 18 },
  done: { height: 48, paddingHorizontal: 32, justifyContent: 'center' },
});
