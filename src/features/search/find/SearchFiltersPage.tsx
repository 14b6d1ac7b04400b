import { useEffect } from 'react';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import type { LocalSearchStore } from './LocalSearchStore';
import { SearchFiltersModal } from './SearchFiltersModal';

/** The filter sheet above all screens. Without a search, as after a reload, there is nothing to filter. */
export default function SearchFiltersPage({ navigation, route }: ScreenProps<'SearchFiltersModal'>) {
  const searchStore = route.params?.searchStore as LocalSearchStore | undefined;
  const close = () => closeSelf({ navigation, route });

  useEffect(() => {
    if (!searchStore) closeSelf({ navigation, route });
  }, [searchStore, navigation, route]);
  return searchStore ? <SearchFiltersModal searchStore={searchStore} closeModal={close} /> : null;
}
