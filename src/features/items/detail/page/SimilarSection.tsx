import { StyleSheet, Text, View } from 'react-native';
import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import type { Item } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { useLoadOnce } from '@/nav/useLoadOnce';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemDisplayImage } from '../../components/images/ItemDisplayImage';
import { TileSection } from './TileSection';

export function SimilarSection({ item, fromCreate = false }: { item: Item; fromCreate?: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const category = item.categories?.[0] ?? 'Unknown';
  const found = useLoadOnce<Item[]>((done) =>
    ItemService.getInternalSimilarItems(category, item.thirdPartyId ?? '', done),
  );
  const kind = category.toLowerCase();
  const aspectRatio = 1 / (Constants.ITEM_IMAGE_SCALING[category] ?? 1);
  return (
    <TileSection
      title={`Similar ${kind}`}
      more={`Show more similar ${kind}`}
      rows={found}
      keyOf={({ title, thirdPartyId }) => `${title}_${thirdPartyId}`}
      tile={(similar) => (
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
      )}
    />
  );
}

const styles = StyleSheet.create({
  poster: { width: '100%', borderRadius: 8, overflow: 'hidden' },
  picture: { resizeMode: 'cover' },
  title: { marginTop: 4, lineHeight: 18 },
});
