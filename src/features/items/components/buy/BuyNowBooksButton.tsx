import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { BuyBooksTracking } from '@/analytics/events/BuyBooksTracking';
import { createScreenCheck } from '@/nav/navigationRef';
import { ChevronDownIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ShoppingBag } from './ShoppingBag';
import { useWhereToBuy, type BuyProps } from './useWhereToBuy';

interface Props extends BuyProps {
  /** "light" for dark backgrounds. */
  mode?: 'light' | 'dark';
  /** Fills the available width and adds an arrow. */
  isEmbedded?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Called instead of opening the list of shops, for pages that already show it. */
  onPress?: () => void;
}

/** Several taps within this time count as one. */
const DEBOUNCE_MS = 300;

export function BuyNowBooksButton({ mode, isEmbedded = false, style, onPress, ...book }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { open, isLoading } = useWhereToBuy(book);
  const newest = useRef(open);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const shown = useRef(book);
  useEffect(() => void (newest.current = open));
  useEffect(() => {
    const { origin, item, extraTrackingProps } = shown.current;
    BuyBooksTracking.didShowBuyNow(origin, item, extraTrackingProps);
  }, []);

  const press = () => {
    clearTimeout(timer.current);
    const isSameScreen = createScreenCheck();
    timer.current = setTimeout(() => isSameScreen() && newest.current(), DEBOUNCE_MS);
  };
  const color = mode === 'light' ? DefaultColors.WHITE : Colors.BLACK;

  return (
    <TouchableButton
      aria-label="Buy now"
      aria-busy={isLoading}
      hitSlop={{ top: 4, bottom: 4 }}
      style={[
        styles.pill,
        { borderColor: Colors.ITEM_STATE_PLAIN, backgroundColor: mode === 'light' ? undefined : Colors.LISTS_INACTIVE },
        isEmbedded && styles.embedded,
        style,
      ]}
      onPress={onPress ?? press}
    >
      <ShoppingBag size={isEmbedded ? 14 : 16} color={color} isLoading={isLoading} />
      <Text allowFontScaling={false} style={[TextStyles.regular, TextStyles.semiBold, { color }]}>
        Buy now
      </Text>
      {isEmbedded ? (
        <View>
          <ChevronDownIcon size={16} color={Colors.BLACK_30} />
        </View>
      ) : null}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderWidth: 2,
    borderRadius: 20,
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  embedded: { flex: 1, justifyContent: 'center', borderRadius: 30, paddingHorizontal: 16, paddingVertical: 12 },
});
