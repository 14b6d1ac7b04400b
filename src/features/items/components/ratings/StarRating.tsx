import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import type { Item, List } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { session } from '@/session/session';
import { StarIcon } from '@/ui/icons/StarIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { missingReach } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item?: Item;
  starSize?: number;
  /** For light grounds. */
  dark?: boolean;
  origin?: string;
  list?: List;
}

const STARS = [1, 2, 3, 4, 5];
const PAUSE_MS = 400;

/**
 * Waits for the end of a burst of taps and does only what the last one asked for: at once when the user leaves the app,
 * which may not come back, and nothing once the session is over.
 */
function lastTap(pauseMs: number) {
  let forget = () => {};
  return (act: () => void) => {
    const sameSession = session.watch();
    const end = () => {
      forget();
      if (sameSession()) act();
    };
    forget();
    const timer = setTimeout(end, pauseMs);
    const leaving = AppState.addEventListener('change', (state) => state !== 'active' && end());
    forget = () => {
      clearTimeout(timer);
      leaving.remove();
    };
  };
}

/** Five stars to rate an item with. A tap on the item's own rating takes it back. */
export const StarRating = observer(function StarRating({ item, ...props }: Props) {
  if (!item) return <View />;
  // A row that is used again for another item starts anew; what was tapped still goes to the first one.
  return <Stars key={`${item.categories?.[0]}_${item.thirdPartyId ?? item._id}`} item={item} {...props} />;
});

const Stars = observer(function Stars({ item, starSize = 33, dark = false, origin, list }: Props & { item: Item }) {
  const { itemStore } = useStores();
  const { Colors } = useTheme().Theme;
  const own = itemStore.getItem(item) ?? item;
  const stored = own.rating ?? 0;
  const [shown, setShown] = useState({ rating: stored, of: stored });
  if (shown.of !== stored) setShown({ rating: stored, of: stored });

  const [later] = useState(() => lastTap(PAUSE_MS));
  const rate = (star: number) => {
    const rating = star === stored ? 0 : star;
    setShown({ rating, of: stored });
    later(() => {
      const report = { item: own, rating, origin, list, addTipContext: false };
      if (rating) {
        itemStore.addRating(own, rating);
        RatingTracking.ratedAnItem(report);
      } else {
        itemStore.clearItemRating(own);
        RatingTracking.clearedItem(report);
      }
    });
  };

  const reach = missingReach(starSize);
  return (
    <View role="group" aria-label={shown.rating ? `Your rating: ${shown.rating} of 5` : 'Not rated'} style={styles.row}>
      {STARS.map((star) => (
        <TouchableButton
          key={star}
          aria-label={star === 1 ? '1 star' : `${star} stars`}
          aria-pressed={star === shown.rating}
          activeOpacity={0.7}
          hitSlop={{ top: reach, bottom: reach }}
          style={styles.star}
          onPress={() => rate(star)}
        >
          <StarIcon
            size={starSize}
            color={Colors.STAR_GOLD}
            stroke={dark ? Colors.STAR_STROKE_DARK : Colors.STAR_STROKE}
            type={shown.rating >= star ? 'full' : 'empty'}
          />
        </TouchableButton>
      ))}
    </View>
  );
});

export { StarRating as KVStarRating };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  // The space between the stars can be touched too.
  star: { paddingRight: 5 },
});
