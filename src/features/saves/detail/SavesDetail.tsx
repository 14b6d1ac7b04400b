import { observer } from 'mobx-react-lite';
import { SectionList, StyleSheet, Text, View } from 'react-native';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { TabPage } from '@/ui/kit/TabPage';
import { useTheme } from '@/ui/theme/useTheme';
import { useMyStuff, type Section } from './useMyStuff';

const EMPTY = { title: 'Room for your favorites', text: 'Save or rate something on Home, and you will find it here.' };

/** What the user has saved, is in the middle of, or has finished. */
export const SavesDetail = observer(function SavesDetail() {
  const sections = useMyStuff();
  if (!sections.length) return <TabPage title="My Stuff" notice={EMPTY} />;
  return (
    <TabPage title="My Stuff">
      <SectionList
        sections={sections}
        keyExtractor={identity.getItemKey}
        renderItem={drawRow}
        renderSectionHeader={drawHeader}
        stickySectionHeadersEnabled={false}
        initialNumToRender={4}
        maxToRenderPerBatch={2}
        windowSize={7}
        contentContainerStyle={styles.list}
      />
    </TabPage>
  );
});

export default SavesDetail;

const drawRow = ({ item }: { item: Item }) => (
  <ErrorBoundary>
    <LargeItemViewStars item={item} origin="My Stuff" fromMasterList enableUndo style={styles.row} />
  </ErrorBoundary>
);

const drawHeader = ({ section }: { section: Section }) => <Header title={section.title} />;

function Header({ title }: { title: string }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.header}>
      <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.weightBold]}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { width: '100%', maxWidth: 720, alignSelf: 'center', paddingBottom: 40 },
  row: { paddingHorizontal: 16 },
  header: { paddingHorizontal: 16, paddingTop: 24 },
});
