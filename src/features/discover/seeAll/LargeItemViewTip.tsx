import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { discoverEvents } from '@/analytics/events/discover';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { useStable } from '@/core/useStable';
import { itemGroups } from '@/records/items/groups';
import { itemRecords } from '@/records/items/records';
import { processState } from '@/session/processState';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  category?: string;
  origin?: string;
}

/**
 * The last digit of the session number selects the category whose tip can appear. This way, users see each tip only in
 * some sessions.
 */
const CATEGORY_BY_SESSION = [
  null,
  'podcasts',
  'books',
  'screenplay',
  null,
  'restaurants',
  'books',
  'screenplay',
  'podcasts',
  'restaurants',
];
const MAX_LIKES = 100;

const SCREENPLAY = ['shows', 'movies', 'screenplay'];

export function isTipDue(category: string | undefined, recommended: number, sessionNumber: unknown) {
  if (!category || recommended >= MAX_LIKES) return false;
  const name = category.toLowerCase();
  const turn = CATEGORY_BY_SESSION[Number.parseInt(String(sessionNumber), 10) % CATEGORY_BY_SESSION.length];
  return turn === (SCREENPLAY.includes(name) ? 'screenplay' : name);
}

export function LargeItemViewTip({ category, origin }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [isDue] = useState(
    () =>
      itemRecords.allItemsLoaded && isTipDue(category, itemGroups.countRecommended(), processState.feedSessionNumber),
  );
  const reportView = useStable(() => {
    if (!isDue) return;
    discoverEvents.viewedDiscoverSaveRecMoreTip({ category });
    discoverEvents.viewedEmptyStateTip({ category, origin, type: 'Save and Rec See All', variant: 'See All V1' });
  });
  useEffect(reportView, [reportView]);
  if (!isDue || !category) return null;

  const name = category.toLowerCase();
  const isPlain = name === 'restaurants';
  const thing = isScreenplayCategory(category) ? 'TV and movies' : name;
  const text = [styles.text, { color: Colors.HEX_GREY }];
  return (
    <View style={[styles.tip, { backgroundColor: Colors.BLACK_05 }]}>
      <Image source={ZephrinImages.KeepRecSparkles} alt="" style={styles.sparkles} />
      <Text role="heading" aria-level={2} style={[TextStyles.h3, TextStyles.semiBold, text]}>
        Keep on tuning!
      </Text>
      <Text style={[TextStyles.regular, text]}>
        {`Save and like more ${thing} for ${isPlain ? '' : 'even '}better suggestions.`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tip: { alignItems: 'center', gap: 8, paddingVertical: 72, marginVertical: 8, overflow: 'hidden' },
  sparkles: { position: 'absolute', top: 0, width: '100%', height: 210, resizeMode: 'contain' },
  text: { width: 242, textAlign: 'center' },
});
