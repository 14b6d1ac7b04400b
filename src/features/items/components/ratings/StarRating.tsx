import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { AppState, Platform, StyleSheet, View, type ViewProps } from 'react-native';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import { Device } from '@/core/Device';
import { ItemStates } from '@/core/ItemStates';
import { usePressGuard } from '@/core/pressGuard';
import type { Item, List } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import { GAP, StarRatingStatic } from '@/ui/kit/StarRatingStatic';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { missingReach } from '@/ui/kit/touchArea';

interface Props {
  item?: Item;
  starSize?: number;
  /** Darkens the empty stars, for light backgrounds. */
  dark?: boolean;
  origin?: string;
  list?: List;
}

const STARS = [1, 2, 3, 4, 5];
const DEBOUNCE_MS = 400;
const KEYS: Record<string, number> = { ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 };
const isInBrowser = Platform.OS === 'web';

/**
 * Returns a function that debounces taps, so that only the last one counts. If the user leaves the app, the pending tap
 * takes effect immediately, because the app may never resume. If the user signs out, the pending tap is discarded.
 */
function debounceTaps(pauseMs: number) {
  let forget = () => {};
  return (act: () => void) => {
    const isSameSession = session.createCheck();
    const end = () => {
      forget();
      if (isSameSession()) act();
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

/** Five stars to rate an item. Tapping the current rating removes it. */
export const StarRating = observer(function StarRating({ item, ...props }: Props) {
  if (!item) return <View />;
  // The key resets the stars when a row is reused for another item. A pending tap still rates the previous item.
  return <Stars key={`${item.categories?.[0]}_${item.thirdPartyId ?? item._id}`} item={item} {...props} />;
});

const Stars = observer(function Stars({ item, starSize = 33, dark = false, origin, list }: Props & { item: Item }) {
  const { itemStore } = useStores();
  const own = itemRecords.getItem(item) ?? item;
  const stored = own.rating ?? 0;
  const [shown, setShown] = useState({ rating: stored, of: stored });
  if (shown.of !== stored) setShown({ rating: stored, of: stored });

  const [pressed, setPressed] = useState(0);
  const [later] = useState(() => debounceTaps(DEBOUNCE_MS));
  const rate = (rating: number) => {
    setShown({ rating, of: stored });
    later(() => {
      if (rating === stored) return;
      const report = { item: own, rating, origin, list, addTipContext: false };
      if (rating) {
        itemStore.addRating(own, rating);
        RatingTracking.ratedAnItem(report);
      } else {
        itemStore.clearItemRating(own);
        // Rating an item also marks it as done. For places and web links, users can't undo that themselves, because
        // these have no states to choose from. So remove the item, unless it has a review.
        const hasStates = !!ItemStates.ItemStateOptions[own.categories?.[0] ?? 'Misc']?.length;
        const hasReview = !!own.latestInsight && !own.latestInsight.archived;
        if (!hasStates && !hasReview) itemStore.removeFromMyStuff(own);
        RatingTracking.clearedItem(report);
      }
    });
  };

  // Tapping the current rating removes it. But if the user has just tapped another star, going back to the stored
  // rating is a correction, so the rating stays.
  const isUnchanged = !shown.rating || shown.rating === stored;
  const row = isInBrowser ? radioGroupProps : sliderProps;
  return (
    <View {...row(shown.rating, rate)}>
      <View aria-hidden={!isInBrowser || undefined} style={styles.row}>
        {/* One SVG for all stars, since long lists have many. */}
        <View style={StyleSheet.absoluteFill}>
          <StarRatingStatic
            rating={shown.rating}
            starSize={starSize}
            dark={dark}
            isOwn
            pressed={Device.isAndroid() ? 0 : pressed}
          />
        </View>
        {STARS.map((star) => (
          <Star
            key={star}
            star={star}
            size={starSize}
            isChecked={star === shown.rating}
            isTabStop={star === (shown.rating || 1)}
            onHold={setPressed}
            onPress={() => rate(star === stored && isUnchanged ? 0 : star)}
          />
        ))}
      </View>
    </View>
  );
});

interface StarProps {
  star: number;
  size: number;
  isChecked: boolean;
  isTabStop: boolean;
  /** Called with the star when it is touched, and with 0 when it is released. */
  onHold(star: number): void;
  onPress(): void;
}

function Star({ star, size, isChecked, isTabStop, onHold, onPress }: StarProps) {
  const press = usePressGuard(onPress);
  const reach = missingReach(size);
  return (
    <TouchableButton
      role="radio"
      aria-label={star === 1 ? '1 star' : `${star} stars`}
      aria-checked={isChecked}
      accessible={isInBrowser}
      tabIndex={isTabStop ? 0 : -1}
      hitSlop={{ top: reach, bottom: reach }}
      // The space between the stars can be tapped too.
      style={{ width: size + GAP, height: size }}
      onPressIn={() => onHold(star)}
      onPressOut={() => onHold(0)}
      onPress={() => press()}
    />
  );
}

type Row = (rating: number, rate: (rating: number) => void) => ViewProps;

/**
 * Props for browsers, where the stars are a single tab stop: the arrow keys change the rating, and going below one star
 * removes it.
 */
const radioGroupProps: Row = (rating, rate) => {
  const onKeyDown = (event: KeyboardEvent & { currentTarget: HTMLElement }) => {
    const by = KEYS[event.key];
    if (!by || event.ctrlKey || event.metaKey || event.altKey) return;
    event.preventDefault(); // prevents scrolling
    const next = clampRating(rating + by);
    event.currentTarget.querySelectorAll<HTMLElement>('[role=radio]')[Math.max(0, next - 1)]?.focus();
    if (next !== rating) rate(next);
  };
  return {
    role: 'radiogroup',
    'aria-label': rating ? `Your rating: ${rating} of 5` : 'Not rated',
    onKeyDown,
  } as ViewProps;
};

/** Props for phones, where the stars are a slider for screen readers. */
const sliderProps: Row = (rating, rate) => ({
  accessible: true,
  accessibilityRole: 'adjustable', // With `role: 'slider'`, iPhones wouldn't offer to change the rating by swiping.
  'aria-label': 'Your rating',
  'aria-valuemin': 0,
  'aria-valuemax': 5,
  'aria-valuenow': rating,
  'aria-valuetext': rating ? `${rating} of 5` : 'Not rated',
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction: ({ nativeEvent }) =>
    rate(clampRating(rating + (nativeEvent.actionName === 'increment' ? 1 : -1))),
  // Otherwise, a double tap with VoiceOver would press the middle star.
  onAccessibilityTap() {},
});

const clampRating = (rating: number) => Math.min(5, Math.max(0, rating));

export { StarRating as KVStarRating };

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
