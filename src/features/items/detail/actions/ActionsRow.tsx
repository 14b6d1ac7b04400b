import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { ReadMore } from '@/ui/kit/ReadMore';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { StarRating } from '../../components/ratings/StarRating';
import { ItemListIndicatorView } from '../../components/views/ItemListIndicatorView';
import { reviewOf } from '../../modals/rating/reviewOf';

interface Props {
  /** The user's record of the item. */
  own: Item;
  category: string;
  origin?: string;
  /** Rendered next to the list button. */
  buy?: ReactNode;
  afterStars?: ReactNode;
  /** Rendered between the list button and the stars. */
  children?: ReactNode;
}

export const ActionsRow = observer(function ActionsRow(props: Props) {
  const { own, category, origin } = props;
  const { Colors } = useTheme().Theme;
  return (
    <View style={[styles.actions, { backgroundColor: Colors.WHITE, borderBottomColor: Colors.ITEM_SEPARATOR }]}>
      <View style={styles.row}>
        <ItemListIndicatorView item={own} origin={origin} />
        {props.buy}
      </View>
      {props.children}
      <View style={styles.stars}>
        <StarRating item={own} starSize={30} dark origin={origin} />
      </View>
      {props.afterStars}
      {own.doneIt || own.latestInsight ? <ReviewBox own={own} category={category} origin={origin} /> : null}
    </View>
  );
});

const ReviewBox = observer(function ReviewBox({ own, category, origin }: Pick<Props, 'own' | 'category' | 'origin'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const review = reviewOf(own)?.comment;
  const serif = TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_TEXT, 18);
  const thing = Constants.SINGULAR_SHARE[category]?.toLowerCase() ?? 'item';
  if (!review) {
    return (
      <TouchableButton
        style={[styles.box, { backgroundColor: Colors.CTA_BACKGROUND }]}
        onPress={() => push('StarRatingModal', { item: own, origin, focusReview: true })}
      >
        <Text style={[serif, styles.line, { color: Colors.BLACK_65 }]}>“Review this {thing}...</Text>
      </TouchableButton>
    );
  }
  return (
    // Not a button, because the text may contain links.
    <Pressable
      accessible={false}
      role="group"
      aria-label="Edit your review"
      style={[styles.box, styles.written, { borderColor: Colors.ITEM_OUTLINE }]}
      onPress={() => push('StarRatingModal', { item: own, origin, edit: true })}
    >
      <ReadMore text={`“\u00a0${review}\u00a0”`} useParsed textStyle={[serif, styles.line]} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  actions: { padding: 16, gap: 16, borderBottomWidth: 1 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', flexWrap: 'wrap', gap: 12 },
  stars: { alignItems: 'center' },
  box: { width: '100%', borderRadius: 8, paddingHorizontal: 16, paddingVertical: 12 },
  written: { borderWidth: 1, paddingBottom: 2 },
  line: { lineHeight: 25 },
});
