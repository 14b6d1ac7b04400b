import { StyleSheet, Text, View } from 'react-native';
import type { List } from '@/core/types';
import { withNoun } from '@/core/withNoun';
import { Loader } from '@/ui/kit/Loader';
import { ItemPoster } from '@/ui/kit/poster/ItemPoster';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  list: List;
  /** Whether the item is being added to this list. */
  isBusy: boolean;
  onPress(): void;
}

export function ListRow({ list, isBusy, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const count = list.itemsCount ?? list.items?.length ?? 0;
  const covers = (list.items ?? []).filter(({ image }) => image).slice(0, 4);
  return (
    <TouchableButton aria-busy={isBusy} style={styles.row} onPress={onPress}>
      <View style={[styles.covers, { backgroundColor: Colors.BLACK_08 }]}>
        {covers.map((item, index) => (
          <View key={index} style={styles.cover}>
            <ItemPoster item={item} style={styles.picture} />
          </View>
        ))}
      </View>
      <View style={styles.words}>
        <Text numberOfLines={2} style={[TextStyles.h5_5, TextStyles.semiBold, styles.title]}>
          {list.title}
        </Text>
        <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>{withNoun(count, 'item')}</Text>
      </View>
      {isBusy ? <Loader size="small" wrapperStyle={styles.spinner} /> : null}
    </TouchableButton>
  );
}

const SIDE = 80;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 16 },
  covers: { width: SIDE, height: SIDE, borderRadius: 8, overflow: 'hidden', flexDirection: 'row', flexWrap: 'wrap' },
  cover: { width: SIDE / 2, height: SIDE / 2 },
  picture: { resizeMode: 'cover' },
  words: { flex: 1, marginLeft: 16, gap: 6 },
  title: { lineHeight: 22 },
  spinner: { flex: 0, width: 44 },
});
