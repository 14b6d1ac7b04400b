import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { isNewImport } from '@/core/items/isNewImport';
import { getFullName } from '@/core/personNames';
import { recordOf } from '@/core/refs';
import type { List } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { traits } from '@/records/lists/traits';
import { checks } from '@/session/checks';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { countTitles } from './categories';
import { ListCover } from './ListCover';

interface Props {
  list: List;
  origin: string;
  style?: StyleProp<ViewStyle>;
}

export const SavesListCard = observer(function SavesListCard({ list, origin, style }: Props) {
  const { listStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const items = (list.items ?? []).filter((item) => !!item);
  const category = checks.getProperCategory(list.categories?.[0] ?? '');
  const owner = traits.isOwn(list) ? 'Me' : getFullName(recordOf(list.owner) ?? {});
  const count = countTitles(list.itemsCount || items.length, category);
  const isNew =
    (listStore.shouldShowImportPipForToday(list) && listStore.canShowImportPipForToday(list)) ||
    (isNewImport(list) && listStore.canShowImportPipForList(list));

  const open = () => {
    listStore.clearImportPipForList(list);
    listStore.clearImportPipForToday(list);
    push('ListDetail', { list: { ...list }, listId: list._id, itemsPopulated: false, origin });
  };
  return (
    <TouchableButton
      aria-label={[`List: ${list.title ?? ''}`, owner && `by ${owner}`, count, isNew && 'new']
        .filter(Boolean)
        .join(', ')}
      style={[styles.card, style]}
      onPress={open}
    >
      <ListCover item={items.findLast(({ image }) => image)} category={category} isNew={isNew} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[TextStyles.h5_5, TextStyles.semiBold]}>
          {list.title}
        </Text>
        {owner || isNew ? (
          <Text numberOfLines={1} style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>
            {owner ? 'By ' : ''}
            <Text style={TextStyles.semiBold}>{owner}</Text>
            {isNew ? <Text style={[TextStyles.small, { color: Colors.PERSIMMON }]}>{'  New'}</Text> : null}
          </Text>
        ) : null}
        <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>{count}</Text>
      </View>
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 16 },
  texts: { flex: 1, gap: 6 },
});
