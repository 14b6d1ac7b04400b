import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import type { Item } from '@/core/types';
import { dialogs } from '@/platform/dialogs';
import { itemRecords } from '@/records/items/records';
import { drafts } from '@/session/drafts';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { withBottomTray } from '@/ui/kit/tray/withBottomTray';
import { singularOf } from '../singularOf';
import { RatingView } from './RatingView';
import { draftKey, reviewOf } from './reviewOf';
import { ReviewView } from './ReviewView';
import { useReview } from './useReview';

/** Indexes of the tray's snap points. */
const CLOSED = 0;
const MIDDLE = 2;
const FULL = 3;

/** Lets the user rate an item and write a review. The rating is saved immediately. */
const StarRatingContent = observer(function StarRatingContent({ route, tray }: TrayContentProps<'StarRatingModal'>) {
  const {
    item = {} as Item,
    origin = 'Rating Modal',
    edit,
    focusReview,
    post,
    enableShareModal,
    onItemActedOn,
  } = route.params ?? {};
  const own = itemRecords.getItem(item) ?? item;
  const opensForReview = !!edit || !!focusReview;
  const title = edit ? 'Edit Review' : focusReview ? 'Review' : 'Rate';
  const thing = singularOf(own.categories?.[0]) ?? 'item';
  const [isWriting, setWriting] = useState(false);

  const finish = () => {
    onItemActedOn?.(own);
    tray.close();
  };
  const review = useReview({ item, own, post, origin, enableShareModal, onDone: finish, onNothing: tray.close });

  useEffect(() => {
    if (opensForReview) tray.snapTo(MIDDLE);
    else RatingTracking.initiatedRating({ item, origin, addTipContext: false });
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the tray opens
  }, []);

  const write = () => {
    tray.snapTo(FULL);
    tray.setBare(true);
    setWriting(true);
  };
  const cancel = () => {
    const key = draftKey(item, post);
    const discard = () => {
      drafts.discard(key);
      if (opensForReview) RatingTracking.reviewCanceled({ item, origin, addTipContext: false });
      tray.snapTo(CLOSED);
    };
    if (!drafts.get(key)?.text.trim()) return discard();
    dialogs.alert('Discard your review?', 'You will lose what you’ve written.', [
      { text: 'Discard', style: 'destructive', onPress: discard },
      { text: 'Keep Editing', style: 'cancel' },
    ]);
  };

  return (
    <View style={styles.fill}>
      {isWriting ? (
        <ReviewView
          title={title === 'Rate' ? 'Review' : title}
          placeholder={`Review this ${thing}`}
          review={review}
          onCancel={cancel}
        />
      ) : (
        <RatingView
          title={title}
          item={own}
          origin={origin}
          review={post ? null : reviewOf(own)?.comment}
          invitation={`Review this ${thing.toLowerCase()}...`}
          opensForReview={opensForReview}
          onWrite={write}
          onDone={finish}
        />
      )}
    </View>
  );
});

export const StarRatingModal = withBottomTray<'StarRatingModal'>(
  Object.assign(StarRatingContent, { defaultProps: { snapShort: true, scrollsItself: true } }),
);
export default StarRatingModal;

const styles = StyleSheet.create({ fill: { flex: 1 } });
