import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { todayCards } from '@/analytics/tracking/todayCards';
import type { TrackedItem } from '@/analytics/groups/itemProps';
import { Device } from '@/core/Device';
import { links } from '@/platform/links';
import { touchArea } from '@/ui/kit/touchArea';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { CardFields } from '../cardTypes';

interface Props {
  item: TrackedItem & Pick<CardFields, 'sponsoredCta'>;
  /** The button grows while its card is in view. */
  active: boolean;
}

const HEIGHT = 24;
const FAST_MS = 200;
const SLOW_MS = 800;

/** Where the one who pays for a card wants the user to go. */
export function SponsoredButton({ item, active }: Props) {
  const { TextStyles } = useTheme().Theme;
  const [height] = useState(() => new Animated.Value(0));
  const [opacity] = useState(() => new Animated.Value(0));
  const promo = item.sponsoredCta;

  useEffect(() => {
    const to = (value: Animated.Value, toValue: number, duration: number) =>
      Animated.timing(value, { toValue, duration, useNativeDriver: false }); // heights can't be driven natively
    const change = Animated.parallel([
      to(height, active ? HEIGHT : 0, FAST_MS),
      to(opacity, active ? 1 : 0, active ? SLOW_MS : FAST_MS),
    ]);
    change.start();
    return () => change.stop();
  }, [active, height, opacity]);

  if (!promo?.href) return null;
  const { href } = promo;
  return (
    <View style={styles.area}>
      <TouchableButton
        role="link"
        style={touchArea(10)}
        onPress={() => {
          todayCards.tappedTodayPromoItemCTA({ item, promo, origin: 'Today' });
          void links.open(href);
        }}
      >
        <Animated.View style={[styles.button, { height, opacity }]}>
          <Text allowFontScaling={false} style={[TextStyles.small, TextStyles.semiBold, styles.text]}>
            {promo.text}
          </Text>
        </Animated.View>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { marginTop: 12 },
  button: {
    borderRadius: 4,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: DefaultColors.WHITE,
    ...(Device.isAndroid() && { borderWidth: StyleSheet.hairlineWidth, borderColor: DefaultColors.EEEEEE }),
  },
  text: { color: DefaultColors.BLACK },
});
