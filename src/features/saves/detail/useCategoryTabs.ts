import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { searchEvents } from '@/analytics/events/search';
import { TextHelper } from '@/core/TextHelper';
import { useStable } from '@/core/useStable';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import type { ScreenProps } from '@/nav/params';

interface Tab {
  title: string;
  categories: string[];
}

interface Options<T extends Tab> {
  categoryTabs: readonly T[];
  route: ScreenProps<'My Stuff' | 'SavesDetail'>['route'];
  origin: string;
}

const tabOf = <T extends Tab>(tabs: readonly T[], category = '') =>
  tabs.find(({ categories }) => categories.includes(TextHelper.autoCapitalize(category)));

/** Returns the selected category: the one in the route's parameters, else the user's last one. */
export function useCategoryTabs<T extends Tab>({ categoryTabs, route, origin }: Options<T>) {
  const navigation = useNavigation();
  const asked = route.params?.defaultCategory;
  const choose = (category?: string) => {
    const preferred = AppSessionManager.getPreferredCategory();
    return tabOf(categoryTabs, category) ?? categoryTabs.find(({ title }) => title === preferred) ?? categoryTabs[0]!;
  };
  const [active, setActive] = useState(() => choose(asked));

  const take = useStable((category: string) => {
    const tab = choose(category);
    setActive(tab);
    AppSessionManager.setPreferredCategory(tab.title); // for a reload
    // Otherwise the same link couldn't select the category again.
    navigation.setParams({ defaultCategory: undefined } as never);
  });
  useEffect(() => {
    if (asked) take(asked);
  }, [asked, take]);

  const onCategoryChange = (tab: T) => {
    if (tab.title === active.title) return;
    searchEvents.interactedWithCategoryFilter({ categoryData: tab.categories, isSwipe: false, origin });
    AppSessionManager.setPreferredCategory(tab.title);
    setActive(tab);
  };
  return [active, onCategoryChange] as const;
}
