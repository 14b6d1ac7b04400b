import { useRef } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Ask } from '@/core/types';
import { suggestionsOf } from '@/records/suggestions';
import { checks } from '@/session/checks';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';

/** Categories whose items have square photos instead of posters. */
const SQUARE_CATEGORIES = ['restaurants', 'places'];
const VISIBLE_POSTERS = 3;
/** Initial offset that cuts off a long strip on both sides, to show that it scrolls. */
const START_OFFSET = { x: 50, animated: false };

export function PosterStrip({ ask }: { ask: Ask }) {
  const { TextStyles } = useTheme().Theme;
  const strip = useRef<ScrollView>(null);
  const suggestions = suggestionsOf(ask);
  const category = ask.categories?.[0] ?? '';
  if (!suggestions.length) return null;
  // An ask for movies and shows may have suggestions of only one kind. If so, the text names only that kind.
  const kinds = new Set(suggestions.flatMap(({ itemInfo }) => itemInfo?.categories?.[0] ?? []));
  const [things = category] = kinds.size > 1 ? [checks.getProperCategory(category)] : kinds;
  const noun = (suggestions.length === 1 && Constants.TRUE_SINGULAR_CATEGORY[things]) || things;
  const height = SQUARE_CATEGORIES.includes(category.toLowerCase()) ? 100 : 135;
  return (
    <>
      <Text style={[TextStyles.h5, styles.count]}>{`${suggestions.length} ${noun} total`}</Text>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        onContentSizeChange={() => suggestions.length > VISIBLE_POSTERS && strip.current?.scrollTo(START_OFFSET)}
        style={styles.strip}
        contentContainerStyle={styles.row}
      >
        {suggestions.map(({ _id, itemInfo }) => (
          <ZephrinImage
            key={_id}
            alt={itemInfo?.title}
            source={itemInfo?.image ? { uri: itemInfo.image } : ZephrinImages.KorvantaPlaceholder}
            defaultSource={ZephrinImages.KorvantaPlaceholder}
            style={[styles.poster, { height }]}
          />
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  count: { textAlign: 'center', lineHeight: 22, marginTop: 12, marginBottom: 12 },
  strip: { flexGrow: 0, marginHorizontal: -20 },
  row: { flexGrow: 1, justifyContent: 'center', gap: 8, paddingHorizontal: Constants.PAGE_SIDE },
  poster: { width: 100, borderRadius: 4, resizeMode: 'cover' },
});
