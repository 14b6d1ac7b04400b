import { StyleSheet, Text, View } from 'react-native';
import type { Curated } from '@/api/routes/find';
import { Constants } from '@/core/Constants';
import { EVENTS } from '@/core/constants/appEvents';
import { Context } from '@/core/Context';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { nameOf } from '@/core/nameOf';
import { plainLine } from '@/core/text/plainText';
import { CuratedListCard } from '@/features/lists/components/CuratedListCard';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface CardProps {
  image?: string;
  title?: string;
  description?: string;
  isTitle?: boolean;
  onPress(): void;
}

function Card({ image, title, description, isTitle, onPress }: CardProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const open = () => {
    EventEmitterManager.emit(null, EVENTS.RESET_SEARCH_HEADER);
    onPress();
  };
  return (
    <TouchableButton
      activeOpacity={0.7}
      style={[styles.card, ShadowStyles.defaultShadow, { backgroundColor: Colors.ITEM_BACKGROUND }]}
      onPress={open}
    >
      <View style={[styles.cover, { backgroundColor: Colors.EEEEEE }]}>
        {image ? <ZephrinImage source={{ uri: image }} style={StyleSheet.absoluteFill} /> : null}
        {isTitle ? <Gradient colors={['transparent', DefaultColors.PITCH_BLACK_20]} style={styles.shade} /> : null}
      </View>
      <View style={styles.words}>
        <Text
          allowFontScaling={false}
          numberOfLines={2}
          style={[TextStyles.h5, TextStyles.bold, isTitle && TextStyles.italic]}
        >
          {title}
        </Text>
        {description ? (
          <Text allowFontScaling={false} numberOfLines={2} style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>
            {description}
          </Text>
        ) : null}
      </View>
    </TouchableButton>
  );
}

/** Displays editorial content among the results: a list, a stack of lists, or up to two items side by side. */
export function CuratedCards({ curated, origin }: { curated: Curated; origin: string }) {
  if (curated.rowType === 'list') {
    return <CuratedListCard curatedList={curated.wrappedList} origin={origin} style={[styles.row, styles.list]} />;
  }
  if (curated.rowType === 'stacked_list') {
    const stackedList = curated.wrappedStackedLists;
    return (
      <View style={[styles.row, styles.stack]}>
        <Card {...stackedList.meta} onPress={() => push('CuratedListsView', { stackedList, origin })} />
      </View>
    );
  }
  return (
    <View style={[styles.row, styles.pair]}>
      {curated.wrappedItems.slice(0, 2).map(({ item, meta }) => (
        <Card
          key={item._id}
          isTitle
          image={item.image}
          title={nameOf(item)}
          description={meta?.description && plainLine(meta.description)}
          onPress={() => push('ItemDetail', { item, context: Context.SEARCH, origin })}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginHorizontal: Constants.PAGE_SIDE, marginTop: 16 },
  list: { height: 250 },
  stack: { height: 220 },
  pair: { height: 300, flexDirection: 'row', gap: 12 },
  card: { flex: 1, borderRadius: 8 },
  cover: { flex: 1, borderTopLeftRadius: 8, borderTopRightRadius: 8, overflow: 'hidden' },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 16 },
  words: { padding: 12, gap: 4 },
});
