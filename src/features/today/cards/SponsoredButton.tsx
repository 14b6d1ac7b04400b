import { StyleSheet, View } from 'react-native';
import { todayEvents } from '@/analytics/events/today';
import type { TrackedItem } from '@/analytics/groups/itemProps';
import type { CardFields } from '@/core/cardTypes';
import { links } from '@/platform/links';
import { GrowingButton } from './GrowingButton';

interface Props {
  item: TrackedItem & Pick<CardFields, 'sponsoredCta'>;
  active: boolean;
}

export function SponsoredButton({ item, active }: Props) {
  const promo = item.sponsoredCta;
  if (!promo?.href) return null;
  const { href } = promo;
  const open = () => {
    todayEvents.tappedTodayPromoItemCTA({ item, promo, origin: 'Today' });
    void links.open(href);
  };
  return (
    <View style={styles.area}>
      <GrowingButton role="link" text={promo.text} active={active} onPress={open} />
    </View>
  );
}

const styles = StyleSheet.create({ area: { marginTop: 12 } });
