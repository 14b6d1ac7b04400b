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

/** Returns the tab for a category name. Links may use "screenplay" for "TV & Movies". */
function tabOf<T extends Tab>(tabs: readonly T[], category = '') {
  const name = TextHelper.autoCapitalize(category).replace(/^Screenplay$/, 'TV & Movies');
  return tabs.find(({ title, categories }) => [title, ...categories].includes(name));
}

/**
 * Returns the selected tab and a function that changes it. The initial tab is the one in the route's parameters, or
 * else the user's last selection.
 */
export function useCategoryTabs<T extends Tab>({ categoryTabs, route, origin }: Options<T>) {
  const navigation = useNavigation();
  const asked = route.params?.defaultCategory;
  const [active, setActive] = useState(() => {
    const preferred = AppSessionManager.getPreferredCategory();
    return tabOf(categoryTabs, asked) ?? categoryTabs.find(({ title }) => title === preferred) ?? categoryTabs[0]!;
  });

  const select = (tab: T) => {
    setActive(tab);
    AppSessionManager.setPreferredCategory(tab.title);
  };
  // In browsers, this keeps the category in the URL.
  const addToRoute = ({ title }: T) => navigation.setParams({ defaultCategory: title } as never);
  const take = useStable((category?: string) => {
    const tab = tabOf(categoryTabs, category);
    if (tab) select(tab);
    else addToRoute(active);
  });
  useEffect(() => take(asked), [asked, take]);

  const onCategoryChange = (tab: T) => {
    if (tab.title === active.title) return;
    searchEvents.interactedWithCategoryFilter({ categoryData: tab.categories, isSwipe: false, origin });
    select(tab);
    addToRoute(tab);
  };
  return [active, onCategoryChange] as const;
}
