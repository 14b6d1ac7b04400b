import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import type { Item } from '@/core/types';
import { useLoadOnce } from '@/core/useLoadOnce';
import { push } from '@/nav/navigationRef';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemDisplayImage } from '../../components/images/ItemDisplayImage';
import { Section } from './Section';

const STEP = 6;

/** Titles like this one, six more at a time. */
export function SimilarSection({ item, fromCreate = false }: { item: Item; fromCreate?: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const category = item.categories?.[0] ?? 'Unknown';
  const found = useLoadOnce<Item[]>((done) =>
    ItemService.getInternalSimilarItems(category, item.thirdPartyId ?? '', done),
  );
  const [most, setMost] = useState(STEP);
  if (!Array.isArray(found) || !found.length) return null;

  const kind = category.toLowerCase();
  const aspectRatio = 1 / (Constants.ITEM_IMAGE_SCALING[category] ?? 1);
  return (
    <Section title={`Similar ${kind}`} style={styles.section}>
      <View style={styles.grid}>
        {found.slice(0, most).map((similar) => (
          <View key={`${similar.title}_${similar.thirdPartyId}`} style={styles.tile}>
            <ErrorBoundary of={similar} fallback={null}>
              <TouchableButton
                aria-label={nameOf(similar)}
                activeOpacity={0.7}
                onPress={() => push('ItemDetail', { item: { ...similar }, origin: 'Similar Items', fromCreate })}
              >
                <View style={[styles.poster, { aspectRatio, backgroundColor: Colors.BLACK_08 }]}>
                  <ItemDisplayImage item={similar} style={styles.picture} />
                </View>
                <Text style={[TextStyles.regular, styles.title]}>{similar.title}</Text>
              </TouchableButton>
            </ErrorBoundary>
          </View>
        ))}
      </View>
      {found.length > most ? (
        <TouchableButton
          hitSlop={2}
          style={[styles.more, { borderColor: Colors.BLACK_20 }]}
          onPress={() => setMost(most + STEP)}
        >
          <Text style={TextStyles.regular}>Show more similar {kind}</Text>
        </TouchableButton>
      ) : null}
    </Section>
  );
}

const styles = StyleSheet.create({
  section: { paddingBottom: 0 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 24, marginTop: -4, marginBottom: 24, marginHorizontal: -4 },
  tile: { width: '33.333%', paddingHorizontal: 4 },
  poster: { width: '100%', borderRadius: 8, overflow: 'hidden' },
  picture: { resizeMode: 'cover' },
  title: { marginTop: 4, lineHeight: 18 },
  more: {
    height: 40,
    borderRadius: 20,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 24,
  },
});
