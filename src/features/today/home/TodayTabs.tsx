import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef } from 'react';
import { LayoutAnimation, Platform, ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { useStores } from '@/features/stores/StoreContext';
import { TodayTabPill } from './TodayTabPill';

const MARGIN = 16;
const GAP = 4;

export const TodayTabs = observer(function TodayTabs() {
  const { todayStore } = useStores();
  const { width } = useWindowDimensions();
  const row = useRef<ScrollView>(null);
  /** Widths by tab id. Positions are computed from them, because browsers don't report when a tab has moved. */
  const widths = useRef<Record<string, number>>({});
  const { tabs, tabsKey, activeTab, loadingGenreTabData } = todayStore;
  const setWidth = useCallback((id: string, value: number) => void (widths.current[id] = value), []);

  useEffect(() => {
    if (Platform.OS === 'ios') LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
  }, [tabsKey]);

  useEffect(() => {
    const own = widths.current[activeTab];
    if (!own) return;
    const ids = todayStore.tabs.map(({ id }) => id);
    const before = ids.slice(0, ids.indexOf(activeTab));
    const start = before.reduce((sum, id) => sum + (widths.current[id] ?? 0) + GAP, MARGIN);
    row.current?.scrollTo({ x: start + own / 2 - width / 2, animated: true });
  }, [todayStore, activeTab, tabsKey, loadingGenreTabData, width]);

  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {tabs.map(({ id, title, removable }) => (
        <TodayTabPill key={id} id={id} title={title} removable={removable} onWidth={setWidth} />
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  // Includes the gap above the tabs in their touch area.
  strip: { flexGrow: 0, height: 44, marginTop: -12 },
  row: { paddingHorizontal: MARGIN, gap: GAP, alignItems: 'flex-end' },
});
