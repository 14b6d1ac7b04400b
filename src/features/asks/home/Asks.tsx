import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { searchEvents } from '@/analytics/events/search';
import { useStable } from '@/core/useStable';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { ExploreSearchHeader } from '@/features/search/components/header/ExploreSearchHeader';
import type { ScreenProps } from '@/nav/params';
import { Reachable } from '@/platform/Reachable';
import { useTheme } from '@/ui/theme/useTheme';
import { AskCategoryTabs, tabNamed, type AskCategoryTab } from './AskCategoryTabs';
import { AskList } from './ListOfAsks';

/** Returns the tab requested by a link, or else the last one that the user chose. Saves it for the next app start. */
function firstTab(wanted?: string) {
  const tab = tabNamed(wanted) ?? tabNamed(AppSessionManager.getPreferredCategory()) ?? AskCategoryTabs[0]!;
  AppSessionManager.setPreferredCategory(tab.title);
  return tab;
}

export function Asks({ navigation, route }: ScreenProps<'Asks'>) {
  const { Colors } = useTheme().Theme;
  const wanted = route.params?.defaultCategory;
  const [active, setActive] = useState(() => firstTab(wanted));
  /** Titles of the visited tabs. Their lists stay mounted and keep their scroll position. */
  const [seen, setSeen] = useState([active.title]);
  useEffect(() => AppSessionManager.initializeSession('Ask'), []);

  const change = useStable((tab: AskCategoryTab) => {
    searchEvents.interactedWithCategoryFilter({ categoryData: tab.title, origin: 'Asks' });
    if (tab.title === active.title) return;
    setActive(tab);
    setSeen((titles) => [...titles, tab.title]);
    AppSessionManager.setPreferredCategory(tab.title);
    navigation.setParams({ defaultCategory: tab.title });
  });
  const follow = useStable((name?: string) => {
    const tab = tabNamed(name);
    if (tab && tab.title !== active.title) change(tab);
    // Add the category to the URL in browsers.
    if (!tab) navigation.setParams({ defaultCategory: active.title });
  });
  useEffect(() => follow(wanted), [wanted, follow]);

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <ExploreSearchHeader
        origin="Asks Tab"
        tabs={{ categories: AskCategoryTabs, activeCategory: active, onCategoryChange: change, isFullWidth: true }}
      />
      {AskCategoryTabs.filter(({ title }) => seen.includes(title)).map((tab) => {
        const isShown = tab.title === active.title;
        return (
          <Reachable key={tab.title} covered={!isShown} style={[styles.page, !isShown && styles.hidden]}>
            <AskList categoryTab={tab} origin="Asks" />
          </Reachable>
        );
      })}
    </View>
  );
}

export default Asks;

const styles = StyleSheet.create({ page: { flex: 1 }, hidden: { display: 'none' } });
