import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { itemRecords } from '@/records/items/records';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

export const TrayReviewButton = observer(function TrayReviewButton({ item, origin }: { item: Item; origin?: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const own = itemRecords.getItem(item) ?? item;
  const review = own.latestInsight?.archived ? null : own.latestInsight;
  return (
    <View style={[styles.band, { backgroundColor: Colors.WHITE, paddingBottom: bottom }]}>
      <TouchableButton
        style={[styles.box, { backgroundColor: Colors.CTA_BACKGROUND }]}
        onPress={() => push('StarRatingModal', { item: own, origin, edit: review, focusReview: !review && own.doneIt })}
      >
        <Text style={[TextStyles.h4, styles.text]}>{review ? 'Edit your review' : 'Write a review'}</Text>
      </TouchableButton>
    </View>
  );
});

const styles = StyleSheet.create({
  band: {
    ...Columns.reading,
    position: 'absolute',
    bottom: 0,
    minHeight: 84,
    padding: Constants.FEED_SIDE,
    justifyContent: 'center',
  },
  box: { height: 48, borderRadius: 8, paddingHorizontal: 16, justifyContent: 'center' },
  text: { fontFamily: Constants.FONTS.MILLER_TEXT, lineHeight: 24 },
});
