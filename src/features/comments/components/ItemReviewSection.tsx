import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { itemRecords } from '@/records/items/records';
import { ReadMore } from '@/ui/kit/ReadMore';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

export const ItemReviewSection = observer(function ItemReviewSection({
  item,
  origin,
}: {
  item: Item;
  origin?: string;
}) {
  const { Colors, TextStyles } = useTheme().Theme;
  const own = itemRecords.getItem(item) ?? item;
  const { latestInsight, rating, doneIt, categories } = own;
  // The server keeps deleted reviews, marked as archived.
  const review = latestInsight?.archived ? null : latestInsight?.comment;
  if (!review && !doneIt && !latestInsight) return null;

  const serif = TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_TEXT, 14);
  const outline = review || rating ? { borderWidth: 1, borderColor: Colors.CTA_OUTLINE } : null;
  return (
    <View style={[styles.box, { backgroundColor: Colors.CTA_BACKGROUND }, outline]}>
      {review ? (
        // Not a button, because the text may contain links.
        <Pressable
          accessible={false}
          role="group"
          aria-label="Edit your review"
          style={styles.review}
          onPress={() => push('StarRatingModal', { item: own, origin, enableShareModal: false, edit: true })}
        >
          <ReadMore text={`“\u00a0${review}\u00a0”`} useParsed numberOfLines={2} textStyle={[serif, styles.line]} />
        </Pressable>
      ) : (
        <TouchableButton
          hitSlop={{ top: 2, bottom: 2 }}
          style={styles.invitation}
          onPress={() => push('StarRatingModal', { item: own, origin, enableShareModal: true, focusReview: true })}
        >
          <Text allowFontScaling={false} style={[serif, { color: Colors.BLACK_50 }]}>
            {categories?.[0] === 'Books' ? '“Review this book...' : '“Add a review...'}
          </Text>
        </TouchableButton>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { width: '100%', marginTop: 8, borderRadius: 8 },
  review: { paddingHorizontal: 12, paddingVertical: 7, justifyContent: 'center' },
  line: { lineHeight: 19 },
  invitation: { height: 40, paddingHorizontal: 12, justifyContent: 'center' },
});
