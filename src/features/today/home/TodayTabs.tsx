import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef } from 'react';
import {
  LayoutAnimation,
  Platform,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  type LayoutRectangle,
} from 'react-native';
import { useStores } from '@/features/stores/StoreContext';
import { TodayTabPill } from './TodayTabPill';

/** The strip of tabs over the cards. The active one stands in the middle where there is room. */
export const TodayTabs = observer(function TodayTabs() {
  const { todayStore } = useStores();
  const { width } = useWindowDimensions();
  const row = useRef<ScrollView>(null);
  const frames = useRef<Record<string, LayoutRectangle>>({});
  const { tabs, tabsKey, activeTab, loadingGenreTabData } = todayStore;
  const place = useCallback((id: string, frame: LayoutRectangle) => void (frames.current[id] = frame), []);

  useEffect(() => {
    if (Platform.OS === 'ios') LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
  }, [tabsKey]);

  useEffect(() => {
    const frame = frames.current[activeTab];
    if (frame) row.current?.scrollTo({ x: frame.x - width / 2 + frame.width / 2, animated: true });
  }, [activeTab, loadingGenreTabData, width]);

  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {tabs.map(({ id, title, removable }) => (
        <TodayTabPill key={id} id={id} title={title} removable={removable} onPlace={place} />
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  // Reaches up into the gap above the pills, so that they are easy to hit.
  strip: { flexGrow: 0, height: 44, marginTop: -12 },
  row: { paddingHorizontal: 16, gap: 4, alignItems: 'flex-end' },
});
