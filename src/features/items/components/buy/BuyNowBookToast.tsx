import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BuyBooksTracking } from '@/analytics/events/BuyBooksTracking';
import type { Item } from '@/core/types';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { BuyNowBooksButton } from './BuyNowBooksButton';

export interface SavedBook {
  item: Item;
  origin?: string;
  extraTrackingProps?: object;
}

export function BuyNowBookToast({ dismissToast, ...saved }: SavedBook & { dismissToast?: () => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { item } = saved;
  const shown = useRef(saved);
  useEffect(
    () => BuyBooksTracking.didShowToast(shown.current.origin, shown.current.item, shown.current.extraTrackingProps),
    [],
  );
  return (
    <View style={styles.body}>
      <Text numberOfLines={1} style={TextStyles.h5}>
        You saved <Text style={TextStyles.semiBold}>{item.title}</Text>
      </Text>
      <View style={styles.row}>
        <TouchableButton hitSlop={12} onPress={dismissToast}>
          <Text style={[TextStyles.regular, { color: Colors.BLACK_50 }]}>Dismiss</Text>
        </TouchableButton>
        <BuyNowBooksButton item={item} thirdPartyId={item.thirdPartyId} origin="Toast" mode="dark" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { minHeight: 65, gap: 8, justifyContent: 'space-between' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
