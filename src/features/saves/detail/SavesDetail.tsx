import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { SectionList, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { ExploreSearchHeader } from '@/features/search/components/header/ExploreSearchHeader';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { TabPage } from '@/ui/kit/TabPage';
import { useTheme } from '@/ui/theme/useTheme';
import { useMyStuff, type Section } from './useMyStuff';

const EMPTY = { title: 'Room for your favorites', text: 'Save or rate something on Home, and you will find it here.' };

/** What the user has saved, is in the middle of, or has finished. */
export const SavesDetail = observer(function SavesDetail() {
  const sections = useMyStuff();
  const list = useRef<SectionList<Item, Section>>(null);
  const isFocused = useIsFocused();

  // The press that leads here moves nothing; the next one leads to the top.
  useEffect(() => {
    if (!isFocused) return undefined;
    const toTop = ([tab]: [string]) =>
      tab === 'My Stuff' && list.current?.getScrollResponder()?.scrollTo({ y: 0, animated: true });
    const subscription = EventEmitterManager.addListener(null, Constants.NAV.TAB_ON_PRESS, toTop);
    return () => subscription.remove();
  }, [isFocused]);

  if (!sections.length) return <TabPage header={<ExploreSearchHeader origin="My Stuff" />} notice={EMPTY} />;
  return (
    <TabPage header={<ExploreSearchHeader origin="My Stuff" />}>
      <SectionList
        ref={list}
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
  // The dots above a row belong to it, not to the one before.
  row: { paddingHorizontal: 16, paddingBottom: 16 },
  header: { paddingHorizontal: 16, paddingTop: 24 },
});
