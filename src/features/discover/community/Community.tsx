import { createBottomTabNavigator, type BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useEffect, useRef, useState } from 'react';
import { searchEvents } from '@/analytics/events/search';
import { useStable } from '@/core/useStable';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { ExploreSearchHeader } from '@/features/search/components/header/ExploreSearchHeader';
import type { ScreenProps } from '@/nav/params';
import { CommunityHome } from './CommunityHome';
import { CommunityTabsConfig, communityTabOf, type CommunityTab } from './CommunityTabsConfig';

const Tabs = createBottomTabNavigator();

/**
 * Returns the requested tab, or else that of the last chosen category. Stores the category, because other pages also
 * open with it, even after a restart.
 */
function firstTab(category?: string) {
  const preferred = communityTabOf(AppSessionManager.getPreferredCategory());
  const tab = communityTabOf(category) ?? preferred ?? CommunityTabsConfig[0]!;
  AppSessionManager.setPreferredCategory(tab.title);
  return tab;
}

export function Community({ navigation, route }: ScreenProps<'Community'>) {
  const category = route.params?.defaultCategory;
  const [first] = useState(() => firstTab(category));
  useEffect(() => AppSessionManager.initializeSession('Community'), []);
  // Clears the parameter, so that the same category can be requested again.
  const forget = () => navigation.setParams({ defaultCategory: undefined });
  return (
    <Tabs.Navigator
      initialRouteName={first.title}
      backBehavior="none"
      tabBar={(props) => <Header {...props} asked={category} onTaken={forget} />}
      screenOptions={{ headerShown: false, lazy: true, tabBarPosition: 'top' }}
    >
      {CommunityTabsConfig.map((tab) => (
        <Tabs.Screen key={tab.title} name={tab.title} component={CommunityHome} initialParams={{ categoryTab: tab }} />
      ))}
    </Tabs.Navigator>
  );
}

export default Community;

interface HeaderProps extends Pick<BottomTabBarProps, 'state' | 'navigation'> {
  /** The category that another screen has requested. */
  asked?: string;
  onTaken(): void;
}

function Header({ state, navigation, asked, onTaken }: HeaderProps) {
  const active = CommunityTabsConfig[state.index]!;
  const choose = (tab: CommunityTab) => {
    searchEvents.interactedWithCategoryFilter({ categoryData: tab.title, origin: 'Community' });
    if (tab.title === active.title) return;
    navigation.navigate(tab.title);
    AppSessionManager.setPreferredCategory(tab.title);
  };

  // Whether `take` has been called. Its first call doesn't choose a tab, because the page has already opened on the
  // requested one.
  const isOpen = useRef(false);
  const take = useStable((category?: string) => {
    const tab = communityTabOf(category);
    if (tab && isOpen.current) choose(tab);
    isOpen.current = true;
    if (category) onTaken();
  });
  useEffect(() => take(asked), [take, asked]);

  return (
    <ExploreSearchHeader
      origin="Community"
      tabs={{ categories: CommunityTabsConfig, activeCategory: active, onCategoryChange: choose, isFullWidth: true }}
    />
  );
}
