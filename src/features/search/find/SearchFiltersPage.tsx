import { useEffect } from 'react';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import type { LocalSearchStore } from './LocalSearchStore';
import { SearchFiltersModal } from './SearchFiltersModal';

/** The filter sheet as a screen. After a reload, there is no search to filter, so it closes itself. */
export default function SearchFiltersPage({ navigation, route }: ScreenProps<'SearchFiltersModal'>) {
  const searchStore = route.params?.searchStore as LocalSearchStore | undefined;
  const close = () => closeSelf({ navigation, route });

  useEffect(() => {
    if (!searchStore) closeSelf({ navigation, route });
  }, [searchStore, navigation, route]);
  return searchStore ? <SearchFiltersModal searchStore={searchStore} closeModal={close} /> : null;
}
