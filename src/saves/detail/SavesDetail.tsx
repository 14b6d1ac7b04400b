import { observer } from 'mobx-react-lite';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useStores } from '@/app/stores/StoreContext';
import { TabPage } from '@/app/tabbar/TabPage';
import { ItemHelper } from '@/core/ItemHelper';
import { useTheme } from '@/ui/theme/useTheme';

/** What the user has saved, is in the middle of, or has done. */
export const SavesDetail = observer(function SavesDetail() {
  const { itemStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const items = Array.from(itemStore.itemsMap.values()).filter(
    (item) => item.bookmarked || item.inProgress || item.doneIt,
  );

  if (!items.length) return <TabPage title="My Stuff" coming="What you save, rate or finish will be kept here." />;
  return (
    <TabPage title="My Stuff">
      <FlatList
        data={items}
        keyExtractor={ItemHelper.getItemKey}
        renderItem={({ item }) => (
          <View style={[styles.row, { borderColor: Colors.BLACK_15 }]}>
            <Text style={[TextStyles.h6, TextStyles.weightBold]}>{item.title}</Text>
            <Text style={[TextStyles.unlucky, { color: Colors.BLACK_70 }]}>{item.categories?.[0]}</Text>
          </View>
        )}
      />
    </TabPage>
  );
});

export default SavesDetail;

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingVertical: 12, gap: 2, borderBottomWidth: StyleSheet.hairlineWidth },
});
